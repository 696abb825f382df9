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
        PopupNeeds.Lobby.SetInput(false);
        box.ChangeBoxImage(rewardBoxData.FirstOrDefault()?.grade ?? 1);
        box.Opened = RewardBoxAnimPlay;
        box.TellsContents = false;
        // A box that doesn't fly into view is already in its place.
        if (box.Object.Parent != ItemGetTween.Instance.trParentPos) RewardBoxLanded();
    }

    /// <summary>Lets the player tap the box, which has just landed.</summary>
    public void RewardBoxLanded()
    {
        if (IsBox) Audio.Play("gift_box_land");
        isLanded = true;
        rewardItem?.RewardBoxPlayEffect();
        PopupNeeds.Lobby.SetInput(true);
    }

    /// <summary>Lets the contents pop out one by one, once the box has burst.</summary>
    void RewardBoxAnimPlay()
    {
        if (isClose) return;
        localizationTab.Term = "Popup_Reward_TapToClaim";
        Run(CreateRewardBoxItem(isClose: false));
    }

    /// <param name="isClose">Whether the player doesn't want to wait. All contents then appear at once, and fly to their counters.</param>
    IEnumerator<Wait> CreateRewardBoxItem(bool isClose)
    {
        this.isClose = true;
        var from = rewardBox is Rect box ? ((Rect)Object).FromScreen(box.ToScreen(default)) : boxPlace;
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
