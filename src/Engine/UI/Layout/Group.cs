using Velmorra.Engine.Animation;

namespace Velmorra.Engine.UI;

/// <summary>
/// Fades its rectangle and everything below it. Controls that have faded out still take touches, unless <see cref="TakesTouches"/>
/// is off.
/// </summary>
public sealed class Group : Component
{
    float atFirst = 1;

    public float Alpha
    {
        get => Object is Rect rect ? rect.Scope.Alpha : atFirst;
        set
        {
            if (Object is Rect rect) rect.Scope.Alpha = value;
            else atFirst = value;
        }
    }

    /// <summary>Off lets touches through to what lies behind.</summary>
    public bool TakesTouches { get; set; } = true;

    public Tween FadeTo(float alpha, float seconds) => ((Rect)Object).Scope.FadeTo(alpha, seconds);

    /// <summary>Creates the scope that holds the alpha, so that animators find it too.</summary>
    protected override void OnWake()
    {
        if (Object is Rect { Scope: var scope } && atFirst != 1) scope.Alpha = atFirst;
    }

    protected override void OnDestroy() => Alpha = 1;
}
