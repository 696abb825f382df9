using Velmorra.Engine;
using Velmorra.Engine.Animation;
using Velmorra.Engine.Sound;
using Velmorra.Engine.UI;

namespace Velmorra.UI;

/// <summary>A box flies into view, bursts with the first tap, and its contents pop out one by one.</summary>
public partial class PopupItemReward
{
    void BeginWithBox(RewardItem box)
    {
        Audio.Play("gift_box_land");
        PopupNeeds.Lobby.SetInput(false);
        box.ChangeBoxImage(rewardBoxData.FirstOrDefault()?.grade ?? 1);
        box.Opened = RewardBoxAnimPlay;
        box.TellsContents = false;
        // A box that lies there already has no flight whose end would do this.
        if (box.Object.Parent != ItemGetTween.Instance.trParentPos) RewardBoxLanded();
    }

    /// <summary>The box is in its place, and may be tapped.</summary>
    public void RewardBoxLanded()
    {
        isLanded = true;
        rewardItem?.RewardBoxPlayEffect();
        PopupNeeds.Lobby.SetInput(true);
    }

    /// <summary>The box has burst: its contents pop out one by one.</summary>
    void RewardBoxAnimPlay()
    {
        if (isClose) return;
        localizationTab.Term = "Popup_Reward_TapToClaim";
        Run(CreateRewardBoxItem(isClose: false));
    }

    /// <param name="isClose">The player doesn't want to wait: all at once, and home.</param>
    IEnumerator<Wait> CreateRewardBoxItem(bool isClose)
    {
        this.isClose = true;
        var from = rewardBox is { } box ? Object.ToLocal(box.World.Translation) : boxPlace;
        for (int i = listItem.Count; i < rewardBoxData.Count; i++)
        {
            var view = (Rect)CreateView(rewardBoxData[i]).Object;
            var place = RewardLayout.Place(i, rewardBoxData.Count, initSpawnPos);
            view.AnchoredPosition = isClose ? place : from;
            if (isClose) continue;
            view.Scale = new(0.3f);
            view.ScaleTo(ViewScale, PopSeconds).With(Ease.OutBack);
            view.MoveAnchoredTo(place, PopSeconds).With(Ease.OutQuad);
            Audio.Play("boost_collect");
            yield return Wait.Seconds(NextSeconds);
        }
        if (!isClose) yield return Wait.Seconds(PopSeconds);
        isCheckEndCreate = true;
        if (isClose) Leave();
    }
}
