namespace Velmorra.Engine;

/// <summary>
/// The layers of the scene. Each camera shows some of them. Only <see cref="Screen"/> needs no
/// camera: it is drawn above all others, in the units of the screen.
/// </summary>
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
