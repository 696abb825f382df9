using Velmorra.Engine;
using Velmorra.Engine.Animation;
using Velmorra.Engine.Sound;
using Velmorra.Engine.UI;
using Velmorra.Framework;

namespace Velmorra.UI;

/// <summary>Taps: the first opens a box, the last sends everything home.</summary>
public partial class PopupItemReward
{
    public override void OnPopupClose()
    {
        // The back key is heard even while the box still flies.
        if (!IsOnTop || IsBox && !isLanded || Time.UnscaledNow < readFrom + ReadSeconds) return;
        if (IsBox && !isOpenRewardBox)
        {
            isOpenRewardBox = true;
            Audio.Play("gift_box_open");
            rewardItem!.RewardBoxOpen();
        }
        else if (isCheckEndCreate) Leave();
        else if (!isClose) Run(CreateRewardBoxItem(isClose: true));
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

    void Leave()
    {
        if (IsBox) PopupNeeds.Lobby.SetInput(false);
        CompelectCreateItem();
        if (IsBox || options.isMutiReward) rewardBox?.Destroy();
        var told = onGetItem;
        onGetItem = null;
        base.OnPopupClose();
        told.Raise(this);
    }

    /// <summary>Each flies to its counter, coins longer than others. Whoever waits is told when all have landed.</summary>
    void CompelectCreateItem()
    {
        float delay = 0;
        var views = listItem.ToArray();
        listItem.Clear();
        // The popup may be open again by then, with other rewards.
        var (end, flying) = (onEndRewardTween, views.Length);
        onEndRewardTween = null;
        foreach (var view in views)
        {
            RewardFlights.Send(view, delay, Land, options.trEndPos);
            if (!options.isGetItemLobby) delay += NextFlight;
        }

        void Land()
        {
            if (--flying == 0) end.Raise(this);
        }
    }
}
