/*
 * Composes the pass's explanatory pictures from named sprites and skinned panels. Picture chooses
 * one by its step number, and each builder returns a new Rect whose children sit at offsets from
 * its centre, mostly placed through Thing. Path can also be used by itself. The order of the
 * children matters, because later ones cover earlier ones.
 */
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;

namespace Velmorra.Shop;

/// <summary>The pictures that explain the monthly pass, composed of the game's own icons.</summary>
static class PassGuide
{
    /// <summary>
    /// Steps 1 to 4 have their own pictures. Any other number, even 0, gives the safe instead of an
    /// exception.
    /// </summary>
    public static Rect Picture(int step) => step switch { 1 => Keys(), 2 => Path(), 3 => Gift(), 4 => VipGift(), _ => Safe() };

    /// <summary>
    /// The outer two of the lower row reach 62 + 27 = 89 from the centre, within the tray's half
    /// width of 107.
    /// </summary>
    static Rect Keys() => new()
    {
        Children =
        {
            new Panel(Look.Tray, 214, 80) { Y = -42 },
            Thing("B", -62, -42, 54), Thing("B", 0, -42, 54), Thing("B", 62, -42, 54),
            Thing("Fx_Glow", 0, 38, 190, Color.Hex(0xfff0a0)),
            Thing("Icon_Key", 0, 38, 96),
        },
    };

    /// <summary>A piece of the track: two levels' badges, and a key on the way from one to the other.</summary>
    public static Rect Path() => new()
    {
        Children =
        {
            new Panel(PassLook.PathDone, 120, 24) { X = -50 }, new Panel(PassLook.Path, 80, 24) { X = 46 },
            Thing("Pass_Badge1", -82, 0, 78), Thing("Pass_Badge0", 82, 0, 78),
            Thing("Icon_Life", -82, 2, 46), Thing("Icon_Gift", 82, 2, 46),
            Thing("Icon_Key", 6, 6, 74),
        },
    };

    static Rect Gift() => new()
    {
        Children =
        {
            new Panel(PassLook.FreeGift, 214, 110) { Y = 10 },
            Thing("Box2", -52, 12, 82),
            new Panel(Look.Green, 84, 56) { X = 52, Y = 12 },
            Thing("Hand", 74, -34, 84),
        },
    };

    /// <summary>
    /// The glow is 240 high and the panel only 122, so it shines out above and below.
    /// </summary>
    static Rect VipGift() => new()
    {
        Children =
        {
            Thing("Fx_Glow", 0, 0, 240, Color.Hex(0xfff0a0)),
            new Panel(PassLook.VipGift, 222, 122),
            Thing("Icon_Coin", -66, 18, 52), Thing("Icon_LifeUnlimited", 70, 16, 56), Thing("S4", -66, -30, 48), Thing("Icon_Hammer", 68, -32, 48),
            Thing("Box3", 0, 4, 92),
        },
    };

    static Rect Safe() => new()
    {
        Children =
        {
            Thing("Fx_Glow", 0, 0, 240, Color.Hex(0xfff0a0)),
            Thing("Pass_Safe", 26, -4, 152), Thing("Icon_Key", -84, 26, 70), Thing("Icon_Coin", -84, -42, 58),
        },
    };

    /// <summary>
    /// The size is a square that the picture fits into without distortion. Without a colour it gets
    /// white, which leaves it untinted.
    /// </summary>
    static Image Thing(string picture, float x, float y, float size, Color? color = null) =>
        new(picture, size, size) { X = x, Y = y, KeepsAspect = true, Color = color ?? Color.White };
}
