namespace Velmorra.Engine.Drawing;

/// <summary>The corners of its graphic also carry their places within the whole of it, for effects that run over all of it.</summary>
public sealed class AddUV1 : Component
{
    protected override void OnEnable() => Set(true);
    protected override void OnDisable() => Set(false);

    void Set(bool isOn)
    {
        if (Object is Visual graphic) graphic.HasPlaces = isOn;
    }
}
