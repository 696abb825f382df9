using Velmorra.Engine;
using Velmorra.Engine.Animation;
using static Velmorra.Engine.Animation.ClipParts;

namespace Module_3Match;

static partial class BlockTemplates
{
    /// <summary>
    /// The parts of a badge's cell. Their names are the numbers that the block uses: the frame in quarters of a cell, then velvet,
    /// badge and knots.
    /// </summary>
    static (string, SceneObject)[] Showcase() =>
    [
        .. badgeFrame.Select((quarter, number) => Placed($"{number}", quarter.Art, 1, quarter.X * 16, quarter.Y * 16)),
        Placed("16", "Fill", 0),
        Placed("17", "Badge", 2),
        Placed("18", "Knot", 3, -HalfCell, HalfCell),
        Placed("19", "Knot", 3, HalfCell, HalfCell),
    ];

    static readonly (string Art, int X, int Y)[] badgeFrame =
    [
        ("BottomLeft", -1, -1), ("TopLeft", -1, 1), ("BottomRight", 1, -1), ("TopRight", 1, 1),
        ("Bottom", -1, -1), ("Bottom", 1, -1), ("Top", -1, 1), ("Top", 1, 1),
        ("Left", -1, 1), ("Left", -1, -1), ("Right", 1, 1), ("Right", 1, -1),
        ("InnerTopLeft", -1, 1), ("InnerTopRight", 1, 1), ("InnerBottomLeft", -1, -1), ("InnerBottomRight", 1, -1),
    ];

    static (string, SceneObject) Placed(string name, string art, int above, float x = 0, float y = 0)
    {
        var (_, part) = Part(name, $"BadgeCollection_{art}", BlockTemplate.BlockerOrder + above);
        part.Position = new(x, y, 0);
        return (name, part);
    }

    /// <summary>A tap shakes only the badge, which is part 17. The frame stays still.</summary>
    static readonly Clip[] badge =
        [new("idle"), new("Interact", 0.3f) { Rotate("Body/17", (0, 0), (0.06f, -9), (0.14f, 7), (0.22f, -3), (0.3f, 0)), Then("idle") }];
}
