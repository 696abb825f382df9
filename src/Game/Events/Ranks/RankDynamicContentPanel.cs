using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.UI;
using Velmorra.Framework;

namespace Velmorra.Events;

/// <summary>The ranking of the player's group in a contest, from the first to the last.</summary>
sealed class RankDynamicContentPanel : DynamicContentPanel<RankInfo>
{
    const float Gap = 8;

    /// <summary>How many rows are in view at once at the end of the list.</summary>
    const int InView = 7;

    readonly Template row;

    public RankDynamicContentPanel(ScrollView view, Template row)
    {
        this.row = row;
        Stack(view, Gap);
    }

    /// <param name="own">
    /// The player's rank. If a copy of the player's row covers the end of the list, the list gets extra room there, so that its last rows can be
    /// scrolled into view.
    /// </param>
    public void Init(List<RankInfo> ranks, int own)
    {
        bool isCovered = own > 0 && own <= ranks.Count - InView;
        padding = new(0, isCovered ? RankRow.Tallness + 2 * Gap : Gap, 0, Gap);
        SetContent([.. ranks], row);
    }
}
