/*
 * Composes one small picture for each step of the guide. Picture chooses the composition, and
 * Thing places the single icons in it. Later children lie in front of earlier ones, so the order
 * in each list matters.
 */
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;

namespace Velmorra.Story;

/// <summary>The pictures in the guide to the job list, put together from icons of the game.</summary>
static class JobGuide
{
    /// <summary>
    /// Steps 1 to 3 have their own picture; any other number gets the box.
    /// </summary>
    public static Rect Picture(int step) => step switch { 1 => Level(), 2 => Price(), 3 => Room(), _ => Box() };

    static Rect Level() => new()
    {
        Children =
        {
            new Panel(Look.Tray, 214, 88) { Y = -38 },
            Thing("R", -62, -38, 58), Thing("R", 0, -38, 58), Thing("R", 62, -38, 58),
            Thing("Fx_Glow", 0, 38, 190, Color.Hex(0xfff0a0)),
            Thing("Icon_Star", 0, 40, 96),
        },
    };

    /// <summary>
    /// Imitates a row of the job list, with the first room's prop on the left, the green price on
    /// the right and a hand pressing it.
    /// </summary>
    static Rect Price() => new()
    {
        Children =
        {
            new Panel(Look.Cream, 224, 92) { Y = 12 },
            new Image(RoomPicture.Prop(1, 1, 1)) { Width = 74, Height = 74, X = -66, Y = 12 },
            new Panel(Look.Green, 96, 58) { X = 50, Y = 14 },
            Thing("Icon_Star", 50, 18, 40),
            Thing("Hand", 84, -36, 84),
        },
    };

    static Rect Room() => new()
    {
        Children =
        {
            new Image(RoomPicture.Done(1, 236)) { Width = 236, Height = 156 },
            Thing("Fx_Spark", -84, 46, 60), Thing("Fx_Spark", 60, 56, 44), Thing("Fx_Spark", 88, -40, 64), Thing("Fx_Spark", -30, -52, 40),
        },
    };

    /// <summary>
    /// The glow comes first and the box last, so that the box covers the middle of both glow and
    /// rewards.
    /// </summary>
    static Rect Box() => new()
    {
        Children =
        {
            Thing("Fx_Glow", 0, 0, 230, Color.Hex(0xfff0a0)),
            Thing("Icon_Coin", -78, 30, 66), Thing("S4", 80, 34, 62), Thing("Icon_Life", 84, -46, 56), Thing("S1V", -80, -46, 58),
            Thing("Box3", 0, 0, 124),
        },
    };

    /// <summary>
    /// The size is a square that the picture fits into without being stretched. Color.White is no
    /// compile-time constant, so null stands in as the default for an untinted picture.
    /// </summary>
    static Image Thing(string picture, float x, float y, float size, Color? color = null) =>
        new(picture, size, size) { X = x, Y = y, KeepsAspect = true, Color = color ?? Color.White };
}
