namespace Velmorra.Engine;

/// <summary>Render layers, which cameras pick by. <see cref="Screen"/> needs none: its world units are screen units, above all.</summary>
public static class Layers
{
    public const int Default = 0, Board = 1, BoardEffects = 2, Control = 3, Flights = 4, Interface = 5, Popup = 6, PopupEffects = 7, Screen = 31;

    public const int All = ~(1 << Screen);

    public static int Mask(params ReadOnlySpan<int> layers)
    {
        int mask = 0;
        foreach (int layer in layers) mask |= 1 << layer;
        return mask;
    }
}
