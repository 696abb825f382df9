using Velmorra.Engine;

namespace Module_3Match;

/// <summary>The board's measures, speeds and delays. The level editor changes some while the game runs, so read them at each use.</summary>
public static class Global
{
    /// <summary>Width and height of a cell in world units.</summary>
    public static int SlotOffset = 64;
    public static int MaxLayerCount = 4;

    /// <summary>Fall speed at the start, gain per second, and cap, in world units per second.</summary>
    public static float MinVelocity, Velocity, MaxVelocity;

    /// <summary>How long a block that arrived in a cell waits before it lands or moves on.</summary>
    public static float DropDelay;
    public static float DiagonalVelocity = 0.6f;

    public static float MergeDuration, MergeDelay = 0.015f;
    public static float SwapDuration;

    /// <summary>Idle seconds before a hint is shown, and seconds between two checks whether any move is left.</summary>
    public static float HintDealy = 4, ShuffleDelay = 0.8f;

    /// <summary>Seconds from a piece's landing to its match check. A landing that is animated adds a little.</summary>
    public static float MatchDelay;
    public static float Normal3MatchCrushDelay = 0.1f;

    /// <summary>Seconds between equal special pieces that set each other off: for bombs, and for helicopters.</summary>
    public static float Crush3x3ContinuousDelay = 0.1f, Crush2x2ContinuousDelay = 0.05f;

    static Global()
    {
        GameLoop.OnReset(Reset);
        Reset();
    }

    /// <summary>Sets the values that the level editor can change to those of the game.</summary>
    static void Reset()
    {
        (MinVelocity, Velocity, MaxVelocity) = (300, 2300, 99999);
        (DropDelay, MatchDelay, SwapDuration, MergeDuration) = (0.03f, 0.07f, 0.15f, 0.2f);
    }

    // Nothing in the game calls this yet.

    /// <summary>One new <see cref="Match"/> of every shape that pieces can match in.</summary>
    public static List<Match> GetAllTypeMatches() =>
        [.. typeof(Match).Assembly.GetTypes().Where(type => type.IsSubclassOf(typeof(Match))).Select(type => (Match)Activator.CreateInstance(type)!)];
}
