using Velmorra.Engine.Animation;
using static Velmorra.Engine.Animation.ClipParts;

namespace Module_3Match;

/// <summary>The animations that pieces and blockers share. The part "Body" has its origin at its foot, to squash on the ground.</summary>
static class PieceClips
{
    static readonly Clip idle = new("idle");
    static readonly Clip dropping = new("dropping", 0.1f) { ScaleX("Body", (0, 1), (0.1f, 0.95f)), ScaleY("Body", (0, 1), (0.1f, 1.06f)) };

    static readonly Clip dropEnd = new("dropEnd", 0.28f)
    {
        ScaleX("Body", (0, 0.95f), (0.06f, 1.13f), (0.15f, 0.96f), (0.22f, 1.02f), (0.28f, 1)),
        ScaleY("Body", (0, 1.06f), (0.06f, 0.84f), (0.15f, 1.07f), (0.22f, 0.98f), (0.28f, 1)),
        Then("idle"),
    };

    static readonly Clip crush = new("crush", 0.1f)
    {
        Scale("Body", (0, 1), (0.04f, 1.16f), (0.1f, 0.7f)),
        Fade("Body/Flash", (0, 0), (0.05f, 0.9f), (0.1f, 0.9f)),
    };

    static readonly Clip hint = new("hint", 0.667f, true)
    {
        Scale("Body", (0, 1), (0.33f, 1.1f), (0.667f, 1)),
        Fade("Body/Flash", (0, 0), (0.33f, 0.55f), (0.667f, 0)),
    };

    static readonly Clip wild = new("wild", 0.16f, true)
    {
        Rotate("Body", (0, 0), (0.04f, -5), (0.12f, 5), (0.16f, 0)),
        Scale("Body", (0, 1), (0.08f, 1.1f), (0.16f, 1)),
        Fade("Body/Flash", (0, 0.1f), (0.08f, 0.35f), (0.16f, 0.1f)),
    };

    /// <summary>A piece that a colour bomb has marked swells, just before it bursts.</summary>
    static readonly Clip swell = new("swell", 0.1f) { Scale("Body", (0, 1.05f), (0.1f, 1.35f, Ease.OutCubic)), Fade("Body/Flash", (0, 0.3f), (0.1f, 0.9f)) };

    static readonly Clip create = new("create", 0.3f)
    {
        Scale("Body", (0, 0.3f), (0.12f, 1.28f), (0.22f, 0.93f), (0.3f, 1)),
        Fade("Body/Flash", (0, 1), (0.3f, 0)),
        Then("idle"),
    };

    /// <summary>Animations of the body for pieces with a skeleton. The skeleton does most of the movement itself.</summary>
    static readonly Clip appearing = new("create", 0.46f) { Scale("Body", (0, 1), (0.46f, 1)), Then("idle") };
    static readonly Clip beckoning = new("hint", 0.667f, true) { Scale("Body", (0, 1), (0.33f, 1.07f), (0.667f, 1)) };

    static readonly Clip interact = new("Interact", 0.3f) { Rotate("Body", (0, 0), (0.06f, -5), (0.14f, 4), (0.22f, -2), (0.3f, 0)), Then("idle") };
    static readonly Clip hit = Hit("Crush");

    public static Clip Hit(string name) => new(name, 0.25f)
    {
        Scale("Body", (0, 1), (0.05f, 0.88f), (0.13f, 1.08f), (0.25f, 1)),
        Fade("Body/Flash", (0, 0.5f), (0.14f, 0)),
        Then("idle"),
    };

    /// <summary>The animation of a block that grows out of the ground.</summary>
    static readonly Clip spawn = new("Spawn", 0.45f)
    {
        ScaleX("Body", (0, 0.3f), (0.14f, 0.86f), (0.26f, 1.1f), (0.36f, 0.97f), (0.45f, 1)),
        ScaleY("Body", (0, 0), (0.14f, 1.25f), (0.26f, 0.9f), (0.36f, 1.05f), (0.45f, 1)),
        Then("idle"),
    };

    /// <summary>The light on a cell that a hint shows.</summary>
    public static readonly Clip[] Glow = [new("Glow", 0.667f, true) { Fade("", (0, 0.25f), (0.33f, 1), (0.667f, 0.25f)) }];

    public static readonly Clip[] Plain = [idle, dropping, dropEnd, crush, hint, wild, swell, create];
    public static readonly Clip[] Special = [appearing, idle, dropping, dropEnd, beckoning];
    public static readonly Clip[] Moving = [idle, dropping, dropEnd, interact, hit];
    public static readonly Clip[] Growing = [.. Moving, spawn];
    public static readonly Clip[] Fixed = [idle, interact, hit];

    /// <summary>The animations of blocks that fall and show their hits with a skeleton.</summary>
    public static readonly Clip[] Carried = [idle, dropping, dropEnd, interact];
}
