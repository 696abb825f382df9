using Velmorra.Data;
using Velmorra.Engine.UI;

namespace Velmorra.UI;

/// <summary>How the popup for rewards shows them and gives them out.</summary>
public sealed record RewardOptions
{
    public static readonly RewardOptions Usual = new();

    /// <summary>Whether a list is shown at once. If not, the first tap shows it and sends it to the counters.</summary>
    public bool isCollect { get; init; } = true;

    /// <summary>Whether all rewards fly to their counters together. If not, one starts a moment after the other.</summary>
    public bool isGetItemLobby { get; init; } = true;

    /// <summary>Whether the rewards are shown as a list, even if a box or a single reward flies into view.</summary>
    public bool isMutiReward { get; init; }

    /// <summary>
    /// Whether the popup gives the player the box or the single reward as it opens. What a list shows was always given before.
    /// </summary>
    public bool isSave { get; init; }
    public EarnedBy earnedBy { get; init; }

    /// <summary>Where all rewards except coins fly. Null sends each to its own counter or button in the lobby.</summary>
    public Rect? trEndPos { get; init; }
}
