using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.UI;
using Velmorra.Framework;

namespace Velmorra.Events;

/// <summary>Everybody in the player's group, from the first to the last.</summary>
sealed class RankDynamicContentPanel : DynamicContentPanel<RankInfo>
{
    const float Gap = 8;

    /// <summary>So many of the last rows show together.</summary>
    const int InView = 7;

    readonly Template row;

    public RankDynamicContentPanel(ScrollView view, Template row)
    {
        this.row = row;
        Stack(view, Gap);
    }

    /// <param name="own">The player's rank. Where the last rows lie below a copy of the player's row, they can be pulled out from there.</param>
    public void Init(List<RankInfo> ranks, int own)
    {
        bool isCovered = own > 0 && own <= ranks.Count - InView;
        padding = new(0, isCovered ? RankRow.Tallness + 2 * Gap : Gap, 0, Gap);
        SetContent([.. ranks], row);
    }
}
