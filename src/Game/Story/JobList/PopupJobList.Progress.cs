using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Animation;
using Velmorra.Engine.UI;
using Velmorra.UI;

namespace Velmorra.Story;

/// <summary>The progress bar of the room, with its reward boxes.</summary>
public sealed partial class PopupJobList
{
    const float MoveSeconds = 0.5f, MoveDelay = 0.3f;
    const int OverAll = 5;

    readonly List<JobRewardItem> markers = [];
    readonly RewardBubble rewardBubble = new() { Components = { new Canvas { SortingOrder = OverAll } } };

    /// <summary>
    /// How full the bar was when the player last saw it, from 0 to 1. The bar grows from there to its new value. In a new room the new
    /// value is lower, and is shown at once.
    /// </summary>
    float filled = 1;

    /// <param name="current">How many jobs are done.</param>
    /// <param name="max">How many jobs the room has.</param>
    /// <param name="jobList">The jobs of the room. Those with a reward have a box at their place on the bar, until it is paid out.</param>
    public void SetProgress(int current, int max, List<SpecEpisodeJobData> jobList)
    {
        foreach (var old in markers) old.Destroy();
        markers.Clear();
        for (int i = 1; i <= jobList.Count; i++)
            if (jobList[i - 1].reward_group_id != 0 && (i > current || i == due?.built))
                AddMarker(i, jobList[i - 1].reward_group_id, i / (float)max, i <= current);
        AddMarker(max, SpecDataManager.Instance.GetEpisodeSpec(PlayerDataManager.CurrentEpisode)?.reward_group_id ?? 0, 1.06f, isReached: current >= max);
        bar.Show(current, max);
        float to = current / (float)max, from = due == null ? Math.Min(filled, to) : (current - 1f) / max;
        filled = to;
        bar.Fill(from);
        Tweens.KillAll(bar);
        var growth = new Sequence().Append(Tweens.Value(from, to, MoveSeconds, bar.Fill).With(Ease.InOutSine).After(MoveDelay).On(bar));
        // The box is paid out once the paid job has been ticked off in the list.
        if (due is { } box) growth.Wait(box.built == DueBox.Episode ? 0 : MoveDelay + MoveSeconds).OnDone(() => PayBox(box));
        growth.Unscaled();
    }

    void AddMarker(int built, int rewardGroup, float place, bool isReached)
    {
        var marker = new JobRewardItem(built, SpecDataManager.Instance.GetRewardDataList(rewardGroup), place, isReached);
        marker.Clicked = () => ShowSpeechBubble(marker);
        markers.Add(marker);
        tfRewardGroup.Children.Add(marker);
    }

    /// <summary>Shows what is in a box, if that is more than one thing.</summary>
    void ShowSpeechBubble(JobRewardItem marker)
    {
        if (marker.rewards.Count < 2) return;
        float share = marker.Anchors.Low.X;
        rewardBubble.Init(marker.rewards, "");
        rewardBubble.SetAnchor(share > 0.8f ? RewardBubble.Type.Right : share < 0.2f ? RewardBubble.Type.Left : RewardBubble.Type.Center);
        float over = share > 0.8f ? -0.35f : share < 0.2f ? 0.35f : 0;
        rewardBubble.AnchoredPosition = new((share - 0.5f) * BarWidth + over * rewardBubble.Width, BarHeight / 2 + 46 + rewardBubble.Height / 2);
    }
}
