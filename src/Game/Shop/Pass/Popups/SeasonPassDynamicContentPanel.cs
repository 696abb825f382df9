using Velmorra.Data;
using Velmorra.Engine.Animation;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.UI;

namespace Velmorra.Shop;

/// <summary>All levels of the track from the first to the last, and the safe behind them.</summary>
public sealed class SeasonPassDynamicContentPanel : DynamicContentPanel<int>
{
    readonly ScrollView view;

    public SeasonPassDynamicContentPanel(ScrollView view)
    {
        this.view = view;
        lastItemPrefab = SeasonSlotSafe.Template;
        Stack(view, spacing: 0);
    }

    public void Init()
    {
        // Rewards that still rise above the old rows go back to the pool first.
        foreach (var row in childItems) row.OnBeforeIndexChange();
        SetContent([.. Enumerable.Range(0, SeasonPassKeys.Steps.Count)], SeasonPassSlot.Template);
    }

    /// <summary>Scrolls to the next level when the track reappears. The list has jumped back to its start while it was hidden.</summary>
    protected override void OnEnable()
    {
        base.OnEnable();
        FocusNext();
    }

    /// <summary>Scrolls to the level that the player reaches next; after the last one to the safe.</summary>
    public void FocusNext()
    {
        if (PlayerDataManager.currentSeasonLevel >= SeasonPassKeys.Steps.Count - 1) FocusSafe();
        else FocusItem(PlayerDataManager.currentSeasonLevel + 1);
    }

    public void FocusSafe()
    {
        FocusItem(SeasonPassKeys.Steps.Count - 1);
        view.VerticalPosition = 0;
    }

    /// <summary>Scrolls to a level. The rows are updated in each frame, so that there are no gaps however fast it goes.</summary>
    public Tween ScrollTo(int level, float seconds) => contentPanel.MoveTo(GetFocusPos(level), seconds).With(Ease.InOutSine).OnUpdate(Update);

    /// <summary>The row that shows a level. Null for a level that is far out of view.</summary>
    public SeasonPassSlot? RowOf(int level) => (SeasonPassSlot?)childItems.Find(row => row.index == level);

    public void Refresh()
    {
        RefreshItems();
        contentPanel.GetDown<SeasonSlotSafe>()?.SetData();
    }
}
