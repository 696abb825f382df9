using Velmorra.Engine;
using Velmorra.Engine.Animation;
using Velmorra.Engine.Sound;
using Velmorra.Engine.UI;
using Velmorra.Framework;

namespace Velmorra.UI;

/// <summary>What taps do: the first one opens a box, the last one closes the popup and sends all rewards to their counters.</summary>
public partial class PopupItemReward
{
    public override void OnPopupClose()
    {
        // The back key also works while the box is still flying.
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

    void Leave()
    {
        if (IsBox) PopupNeeds.Lobby.SetInput(false);
        CompelectCreateItem();
        if (IsBox || rewardItem == null) rewardBox?.Destroy();
        var told = onGetItem;
        onGetItem = null;
        base.OnPopupClose();
        told.Raise(this);
    }

    /// <summary>Lets each reward fly to its counter, and calls back when all have landed.</summary>
    void CompelectCreateItem()
    {
        float delay = 0;
        var views = listItem.ToArray();
        listItem.Clear();
        // When these rewards land, the popup may already show others.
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
