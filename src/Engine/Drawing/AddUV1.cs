namespace Velmorra.Engine.Drawing;

/// <summary>
/// Needed on every graphic with <c>Effect.Shine</c>. Each corner then also stores its position in
/// the graphic, so that one shine runs across all parts of the graphic.
/// </summary>
public sealed class AddUV1 : Component
{
    protected override void OnEnable() => Set(true);
    protected override void OnDisable() => Set(false);

    void Set(bool isOn)
    {
        if (Object is Visual graphic) graphic.HasPlaces = isOn;
    }
}
