using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Animation;
using Velmorra.UI;

namespace Velmorra.Shop;

/// <summary>The animations of the track: levels that are reached, and locks that open.</summary>
public sealed partial class PopupSeasonPass
{
    const float FillDelay = 0.3f, FillSeconds = 0.5f, ScrollSeconds = 1, LookAtLocks = 0.5f, LockStep = 0.07f, UnlockSeconds = 1.1f;

    /// <summary>
    /// Shows the levels that were just reached, one after the other: keys fill the gauge, the path reaches the next badge, and its gifts
    /// can be taken.
    /// </summary>
    IEnumerator<Wait> ShowLevels(int keys)
    {
        while (PlayerDataManager.currentSeasonLevel < PlayerDataManager.SeasonPass)
        {
            int goal = SeasonPassKeys.GoalAfter(PlayerDataManager.currentSeasonLevel), next = PlayerDataManager.currentSeasonLevel + 1;
            sldKey.Counts.CountTo(keys, goal, FillSeconds, $"/{goal}").After(FillDelay);
            yield return Wait.For(Tweens.Value(keys / (float)Math.Max(1, goal), 1, FillSeconds, sldKey.Fill).After(FillDelay).On(sldKey));
            dynamicContent.RowOf(next)?.SetSld();
            yield return Wait.For(dynamicContent.ScrollTo(next, ScrollSeconds));
            PlayerDataManager.currentSeasonLevel = next;
            dynamicContent.Refresh();
            dynamicContent.RowOf(next)?.SetButton();
            keys = next < PlayerDataManager.SeasonPass ? 0 : SeasonPassKeys.Remaining;
            ShowKeys(keys);
            Report();
        }
        if (isSeasonPassBuy) yield return Run(OpenLocks());
        EndDisplay();
        dynamicContent.Refresh();
    }

    IEnumerator<Wait> Unlock()
    {
        yield return Run(OpenLocks());
        EndDisplay();
        dynamicContent.Refresh();
    }

    IEnumerator<Wait> OpenLocks()
    {
        yield return Wait.Seconds(LookAtLocks);
        foreach (var row in dynamicContent.childItems.ToArray())
        {
            ((SeasonPassSlot)row).OpenLock();
            yield return Wait.Seconds(LockStep);
        }
        yield return Wait.Seconds(UnlockSeconds);
    }
}
