using System.Globalization;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Animation;
using Velmorra.Engine.Storage;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.Lobby;

namespace Velmorra.Story;

/// <summary>How far the room is, the boxes on the way, and how they are paid.</summary>
public sealed partial class PopupJobList
{
    const float MoveSeconds = 0.5f, MoveDelay = 0.3f;

    readonly List<JobRewardItem> markers = [];

    /// <param name="current">How many props are built.</param>
    /// <param name="max">Of how many.</param>
    /// <param name="jobList">Boxes stand at the places of their jobs.</param>
    public void SetProgress(int current, int max, List<SpecEpisodeJobData> jobList)
    {
        foreach (var old in markers) old.Destroy();
        markers.Clear();
        for (int i = 1; i <= jobList.Count; i++)
            if (jobList[i - 1].reward_group_id != 0 && (i > current || i == due?.built)) AddMarker(i, jobList[i - 1].reward_group_id, i / (float)max, i <= current);
        AddMarker(max, SpecDataManager.Instance.GetEpisodeSpec(PlayerDataManager.CurrentEpisode)?.reward_group_id ?? 0, 1.06f, isReached: current >= max);
        txtProgress.Text = string.Create(CultureInfo.InvariantCulture, $"{current}/{max}");

        float from = due == null ? current : current - 1;
        Fill(from / max);
        if (due is { } box) Tweens.Value(from / max, current / (float)max, MoveSeconds, Fill).With(Ease.InOutSine).After(MoveDelay).Unscaled().OnDone(() => PayBox(box));
    }

    void Fill(float share)
    {
        filling.Active = share > 0;
        filling.Width = Math.Max(BarHeight - 10, (BarWidth - 10) * share);
    }

    void AddMarker(int built, int rewardGroup, float place, bool isReached)
    {
        var marker = new JobRewardItem(built, SpecDataManager.Instance.GetRewardDataList(rewardGroup), place, isReached);
        marker.Clicked = () => ShowSpeechBubble(marker);
        markers.Add(marker);
        tfRewardGroup.Children.Add(marker);
    }

    /// <summary>All of it is the player's in the frame in which it is no longer due; what is shown afterwards only shows.</summary>
    void PayBox(DueBox box)
    {
        var rewards = box.Rewards;
        int grade = rewards.FirstOrDefault()?.grade ?? 1;
        foreach (var reward in rewards)
            PlayerDataManager.GetSaveItem((ItemType)reward.item_id, reward.reward_count, EarnedBy.Default, "RewardByTask",
                string.Create(CultureInfo.InvariantCulture, $"ep{box.episode}_{grade}"));
        DueBoxes.Settle(box);
        due = null;
        OnPopupClose();
        bool isEpisode = box.built == DueBox.Episode;
        if (isEpisode) PlayerDataManager.isLockInteration = true;
        ShowRewards(rewards, isEpisode ? EpisodeJobManager.Instance.CompleteEpisodeStep_1
            : () =>
            {
                if (box.episode == 1 && box.built == FirstBox) ReviewPopup();
                EpisodeJobManager.Instance.PayWhatIsDue();
            });
    }

    /// <summary>The position of the first box of the first room: a good moment to ask for a review.</summary>
    static int FirstBox => SpecDataManager.Instance.GetEpisodeJobSpecList(1).FindIndex(job => job.reward_group_id != 0) + 1;

    /// <summary>Once only.</summary>
    static void ReviewPopup()
    {
        const string shown = "RatePopup_IsShown";
        if (Preferences.GetBool(shown)) return;
        Preferences.SetBool(shown, true);
        AppReviewManager.GoToReview_API();
    }

    void ShowSpeechBubble(JobRewardItem marker) { }

    static void ShowRewards(List<SpecReward> rewards, Action done)
    {
        UIManagerLobby.Instance.SetEventSystem(true);
        done();
    }
}
