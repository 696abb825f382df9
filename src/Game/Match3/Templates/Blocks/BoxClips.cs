using Velmorra.Engine.Animation;
using static Velmorra.Engine.Animation.ClipParts;

namespace Module_3Match;

/// <summary>How boxes and what is in them move.</summary>
static class BoxClips
{
    /// <summary>The roof of the sunflower house jumps as a flower slips out below it.</summary>
    public static readonly Clip[] House =
    [
        .. PieceClips.Fixed,
        new("Crush_Roof", 0.45f)
        {
            MoveY("Body/Roof", (0, 63), (0.09f, 76), (0.2f, 61), (0.28f, 66), (0.36f, 63)),
            Rotate("Body/Roof", (0, 0), (0.09f, -5), (0.2f, 3), (0.3f, -1), (0.38f, 0)),
            ScaleX("Body", (0, 1), (0.08f, 1.05f), (0.2f, 0.98f), (0.3f, 1)),
            ScaleY("Body", (0, 1), (0.08f, 0.94f), (0.2f, 1.03f), (0.3f, 1)),
            Then("idle"),
        },
    ];

    /// <summary>How the teddy bear moves at each hit that helps to free it.</summary>
    public static readonly Clip[] Bear =
    [
        .. PieceClips.Fixed,
        new("1", 0.4f) { Jolt(0.9f) },
        new("2(5)", 0.5f) { Jolt(0.94f), Nod(5) },
        new("3(5)", 0.5f) { Jolt(0.94f), Nod(-6) },
        new("4(5)", 0.7f)
        {
            Jolt(0.9f),
            MoveY("Body/FreeBear", (0, 63), (0.1f, 59), (0.26f, 75, Ease.OutSine), (0.42f, 63, Ease.InSine), (0.53f, 68), (0.64f, 63)),
        },
    ];

    /// <summary>How much of the teddy bear is seen: two hits draw the curtains further aside, and the next one removes the rope.</summary>
    public static readonly Clip[] BearPoses =
    [
        new("Shut") { Above("Opened", 1.5f, "Parted") },
        new("Parted", 0.45f) { Drawn(1, 0.66f), Above("Opened", 2.5f, "Open") },
        new("Open", 0.45f) { Drawn(0.66f, 0.24f), Above("Opened", 3.5f, "Free") },
        new("Free", 0.3f) { Drawn(0.24f, 0.2f), Activate("Body/Rope", (0, false)), Activate("Body/Bear", (0, false)), Activate("Body/FreeBear", (0, true)) },
    ];

    /// <summary>An ice cream rises out of the freezer, grows so that all can see it, and vanishes.</summary>
    public static readonly Clip[] TakenOut =
    [
        new("TakenOut", 0.6f)
        {
            MoveY("Ice", (0, 0), (0.2f, 34, Ease.OutSine), (0.6f, 44)),
            Scale("Ice", (0, 1), (0.2f, 1.9f), (0.42f, 1.8f), (0.6f, 0)),
            Rotate("Ice", (0, 0), (0.14f, -14), (0.28f, 10), (0.42f, -6)),
        },
    ];

    /// <summary>Three ways in which a tool flies off the board.</summary>
    public static readonly Clip[] Tool = [Thrown("FX_Wrench_1", -150, -560), Thrown("FX_Wrench_2", 40, 420), Thrown("FX_Wrench_3", 170, 640)];

    static Track[] Jolt(float least) => Scale("Body", (0, 1), (0.05f, least), (0.14f, 1.06f), (0.26f, 1));
    static Track[] Nod(float degrees) => Rotate("Body/Bear", (0, 0), (0.12f, degrees), (0.26f, -degrees * 0.6f), (0.4f, 0));

    static Track[] Drawn(float before, float after) =>
    [
        .. from curtain in new[] { "Curtain_L", "Curtain_R", "Curtain_L_Shadow", "Curtain_R_Shadow" }
           from track in ScaleX($"Body/{curtain}", (0, before), (0.28f, after - 0.06f), (0.45f, after))
           select track,
    ];

    static Clip Thrown(string name, float away, float turn) => new(name, 0.9f)
    {
        MoveX("At/Tool", new Key(0, 0), new Key(0.9f, away, Ease.Linear)),
        MoveY("At/Tool", new Key(0, 0), new Key(0.34f, 150, Ease.OutSine), new Key(0.9f, -260, Ease.InSine)),
        Rotate("At/Tool", new Key(0, 0), new Key(0.9f, turn, Ease.Linear)),
        Scale("At/Tool", (0, 1), (0.3f, 1.3f), (0.9f, 1)),
        Fade("At/Tool", (0, 1), (0.72f, 1), (0.9f, 0)),
    };
}
