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
        // What still rises over the old rows goes back before they are gone.
        foreach (var row in childItems) row.OnBeforeIndexChange();
        SetContent([.. Enumerable.Range(0, SeasonPassKeys.Steps.Count)], SeasonPassSlot.Template);
    }

    /// <summary>Whatever covered the track is gone: the list has gone back to its start.</summary>
    protected override void OnEnable()
    {
        base.OnEnable();
        FocusNext();
    }

    /// <summary>The level that comes next, or behind the last one the safe.</summary>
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

    /// <summary>However fast it goes, each frame has its rows.</summary>
    public Tween ScrollTo(int level, float seconds) => contentPanel.MoveTo(GetFocusPos(level), seconds).With(Ease.InOutSine).OnUpdate(Update);

    /// <summary>Of the rows at hand; a level far away has none.</summary>
    public SeasonPassSlot? RowOf(int level) => (SeasonPassSlot?)childItems.Find(row => row.index == level);

    public void Refresh()
    {
        RefreshItems();
        contentPanel.GetDown<SeasonSlotSafe>()?.SetData();
    }
}
