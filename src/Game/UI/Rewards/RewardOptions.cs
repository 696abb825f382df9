using Velmorra.Data;
using Velmorra.Engine.UI;

namespace Velmorra.UI;

/// <summary>In what the showing of rewards differs from the usual.</summary>
public sealed record RewardOptions
{
    public static readonly RewardOptions Usual = new();

    /// <summary>A list hangs there at once. Off, the first tap brings it out and sends it home.</summary>
    public bool isCollect { get; init; } = true;

    /// <summary>All fly home together. Off, one goes a moment after the other.</summary>
    public bool isGetItemLobby { get; init; } = true;

    /// <summary>A list, even with a box or a thing that flies into view.</summary>
    public bool isMutiReward { get; init; }

    /// <summary>The box or the thing is granted when the popup opens, and for what. A list was always granted before.</summary>
    public bool isSave { get; init; }
    public EarnedBy earnedBy { get; init; }

    /// <summary>Where all but coins flies; null for the place of each on the home page.</summary>
    public Rect? trEndPos { get; init; }
}
