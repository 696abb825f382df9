namespace Velmorra.Engine.UI;

/// <summary>Fades all below its rectangle as one, and can make it deaf to touches.</summary>
public sealed class Group : Component
{
    float alpha = 1;

    public float Alpha
    {
        get => alpha;
        set
        {
            alpha = value;
            if (Object is Rect rect) rect.Scope.Alpha = value;
        }
    }

    /// <summary>Off lets touches through to what lies behind.</summary>
    public bool TakesTouches { get; set; } = true;

    protected override void OnWake() => Alpha = alpha;
    protected override void OnDestroy() => Alpha = 1;
}
