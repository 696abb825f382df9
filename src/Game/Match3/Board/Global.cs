namespace Module_3Match;

/// <summary>The board's measures, speeds and delays. The level editor changes some while the game runs, so read them at each use.</summary>
public static class Global
{
    /// <summary>Width and height of a cell in world units.</summary>
    public static int SlotOffset = 64;
    public static int MaxLayerCount = 4;

    /// <summary>Fall speed at the start, gain per second, and cap, in world units per second.</summary>
    public static float MinVelocity = 300, Velocity = 2300, MaxVelocity = 99999;

    /// <summary>How long a block that arrived in a cell waits before it lands or moves on.</summary>
    public static float DropDelay = 0.03f;
    public static float DiagonalVelocity = 0.6f;

    public static float MergeDuration = 0.2f, MergeDelay = 0.015f;
    public static float SwapDuration = 0.15f;

    /// <summary>Idle seconds before a hint, and between checks for a dead board.</summary>
    public static float HintDealy = 4, ShuffleDelay = 0.8f;

    /// <summary>From a landing to its match check.</summary>
    public static float MatchDelay = 0.07f;
    public static float Normal3MatchCrushDelay = 0.1f;

    /// <summary>Pauses between equal special pieces that set each other off.</summary>
    public static float Crush3x3ContinuousDelay = 0.1f, Crush2x2ContinuousDelay = 0.05f;
}
