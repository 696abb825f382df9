/*
 * Fills a ranking's list with indexes instead of row data: each slot made from the template looks
 * up its own row by index when it refreshes.
 */
using Velmorra.Engine;
using Velmorra.Engine.UI;
using Velmorra.Framework;

namespace Velmorra.Events;

/// <summary>The list of a ranking's rows, from the first place to the last.</summary>
public class RankingDynamicContentPanel : DynamicContentPanel<int>
{
    readonly Template row;

    public RankingDynamicContentPanel(ScrollView view) : this(view, RankingSlot.Template) { }

    protected RankingDynamicContentPanel(ScrollView view, Template row)
    {
        this.row = row;
        padding = new(0, 12);
        Stack(view, spacing: 8);
    }

    /// <summary>
    /// A count of 3 gives the indexes 0, 1 and 2, not ranks.
    /// </summary>
    public void Init(int maxCnt) => SetContent([.. Enumerable.Range(0, maxCnt)], row);
}

public sealed class GuildRankingDynamicContentPanel(ScrollView view) : RankingDynamicContentPanel(view, GuildRankSlot.Template);
