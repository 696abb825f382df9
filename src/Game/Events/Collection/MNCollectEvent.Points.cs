using System.Globalization;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Services;
using Velmorra.UI;

namespace Velmorra.Events;

/// <summary>
/// Counts the pieces from won levels. Each completed step of the collection pays at once, even while the panel is hidden.
/// </summary>
public sealed partial class MNCollectEvent
{
    const int Running = 2;

    /// <summary>
    /// Counts new pieces, and pays for the steps that they complete. Returns the animation that shows this, or null if there is nothing to
    /// show. The rewards are paid even if the animation never runs.
    /// </summary>
    public static IEnumerator<Wait>? GetCollectPoint(int getPoint)
    {
        CheckCollectData();
        if (GetSaveReward(getPoint) is not { } gain || !IsLive || !Instance.view.Active) return null;
        Instance.ShowProgress();
        return new CollectShow(gain).Play();
    }

    /// <summary>
    /// Switches to the player's progress in this week's collection, or begins it at the first step. Progress with a future date, which
    /// comes from a wrong clock, isn't restarted.
    /// </summary>
    static void CheckCollectData()
    {
        var last = PlayerDataManager.GetCollectData().LastOrDefault();
        bool goesOn = last != null && !MNTimer.IsOver(last);
        if (goesOn && MNTimer.IsPresent(last!) || PlayerDataManager.ReturnToCollection(MNTimer.IsPresent) || goesOn) return;
        if (SpecDataManager.Instance.GetCurrentCollectEvent() is { } running)
            PlayerDataManager.UpdateCollectData(running.id, running.collection_group_id, 1, 0, Running,
                PlayerDataManager.Level, PlayerDataManager.CurrentEpisode, isEnd: true);
    }

    /// <summary>
    /// Adds new pieces to the player's record, and the gifts of all steps that they complete. Null if all steps were completed before.
    /// </summary>
    static CollectGain? GetSaveReward(int getPoint)
    {
        var ladder = SpecDataManager.Instance.GetCollectDataList();
        if (PlayerDataManager.GetCollectData() is not [.., var progress] || progress.collection_mission_id > ladder.Count) return null;
        var gain = new CollectGain(ladder, progress.collection_mission_id, progress.mission_value, getPoint);
        int left = gain.Before + getPoint;
        PlayerNeeds.Reports.StartTransaction();
        while (gain.StepAfter(gain.Passed.Count) is { } step && left >= step.max_value)
        {
            string detail = string.Create(CultureInfo.InvariantCulture, $"{SpecDataManager.Instance.GetCollectMission()}/{step.id}");
            foreach (var reward in step.GetRewards())
                PlayerDataManager.GetSaveItem((ItemType)reward.item_id, reward.reward_count, EarnedBy.Collection, "RewardByCollection", detail);
            left -= step.max_value;
            gain.Passed.Add(step);
        }
        PlayerNeeds.Reports.EndTransaction();
        PlayerDataManager.UpdateCollectData(progress.collection_event_id, progress.collection_group_id, gain.Step + gain.Passed.Count, left, Running,
            PlayerDataManager.Level, PlayerDataManager.CurrentEpisode, isEnd: false);
        PlayerDataManager.SaveUserData(uploadServer: true);
        Report(gain, progress.collection_group_id);
        return gain;
    }

    static void Report(CollectGain gain, int group)
    {
        AppEventManager.SendAppEventCollectionEarn(gain.Step, group, gain.Gained, PlayerDataManager.Level);
        foreach (var step in gain.Passed) AppEventManager.SendAppEventCollectionCompleted(step.id, (int)(MNTimer.GetCollectTimer() / 60), group);
    }
}
