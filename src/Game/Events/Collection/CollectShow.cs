using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Animation;
using Velmorra.Engine.Sound;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.Lobby;
using Velmorra.UI;

namespace Velmorra.Events;

/// <summary>
/// Shows what a level has brought to the collection: the pieces fly to the panel, and each full gauge gives its gift. The player already
/// owns the gifts. The animation runs on the lobby, since the panel may hide before the end.
/// </summary>
sealed class CollectShow(CollectGain gain)
{
    const float FlightSeconds = 0.7f, Breath = 0.15f, Large = 1.6f, LookSeconds = 1.8f;

    readonly HeldRewards held = new();

    static UIManagerLobby Lobby => UIManagerLobby.Instance;
    static MNCollectEvent Panel => MNCollectEvent.Instance;

    public IEnumerator<Wait> Play()
    {
        Panel.isCounting = true;
        var rewards = gain.Passed.SelectMany(static step => step.GetRewards()).ToList();
        held.Hold(rewards);
        // Completing the last step hides the panel. It appears once more here, since the player hasn't seen that step fill up yet.
        Panel.Appear();
        Panel.gauge.Show(gain.StepAfter(0)!, gain.Before);
        yield return Lobby.Run(FlyPieces());
        int from = gain.Before, to = gain.Before + gain.Gained;
        for (int i = 0; i < gain.Passed.Count; i++)
        {
            var step = gain.Passed[i];
            yield return Lobby.Run(Fill(step, from, to));
            (from, to) = (0, to - step.max_value);
            if (gain.Passed.Count == 1) yield return Lobby.Run(GiveAway(step));
            if (gain.StepAfter(i + 1) is { } next) yield return Lobby.Run(BringNext(next));
            else Panel.Hide();
        }
        if (gain.Passed.Count > 1) yield return Lobby.Run(Lobby.ShowRewards(PopupItemReward.Gather(rewards), held: held));
        // The next step isn't complete yet, so nothing waits for this animation.
        if (gain.StepAfter(gain.Passed.Count) is { } last) Panel.gauge.FillTo(last, from, to);
        Panel.isCounting = false;
    }

    IEnumerator<Wait> FlyPieces()
    {
        var landing = new Landing();
        Audio.Play("progress_bar_object_in");
        var piece = ObjectGenerator.Instance.GenerateObject<EvenyKey>(EvenyKey.Template, ItemGetTween.Instance.trParentPos)!;
        piece.Init(GameEndInfo.EventType.BlockCollect);
        PointText.Show(ItemGetTween.Instance.trParentPos, gain.Gained, default);
        ItemGetTween.Instance.ShowGetItemffect(new()
        {
            Kind = ShowGetItemType.Beizer, Reward = ItemType.None, Icon = piece.Object, Target = Panel.gauge.Piece,
            StartScale = Large, EndScale = 0.8f, Seconds = FlightSeconds, SpawnDelay = 0.3f, Bends = true, Done = landing.Land,
        });
        yield return landing.Over;
    }

    static IEnumerator<Wait> Fill(SpecCollectData step, int from, int to)
    {
        Audio.Play("progress_bar_fill");
        Panel.gauge.FillTo(step, from, to);
        yield return Wait.Seconds(CollectGauge.FillSeconds + Breath);
    }

    /// <summary>
    /// Shows the gift of a completed step. It flies to the middle of the screen, and a moment later to its counter. A box is opened in the
    /// middle.
    /// </summary>
    IEnumerator<Wait> GiveAway(SpecCollectData step)
    {
        var (type, rewards) = ((ItemType)step.reward_item, step.GetRewards());
        bool isBox = type == ItemType.RewardBox, isClosed = false, isHome = false;
        var gift = MNRes.CreateRewardItem(type, ItemGetTween.Instance.trParentPos);
        gift.InitData(type, step.reward_count, isAnim: true);
        gift.InitText(step.reward_count, isText: !isBox);
        var start = ItemGetTween.FromScreen(Panel.gauge.Gift.ToScreen(default));
        Panel.gauge.Gift.Active = false;
        var popup = Lobby.SetRewardPopup(gift.Object, Close, () => isHome = true, isBox ? rewards : []);
        ItemGetTween.Instance.ShowGetItemffect(new()
        {
            Kind = ShowGetItemType.Beizer, Reward = type, Icon = gift.Object, From = start, To = popup.ThingPlace,
            StartScale = 0.5f, EndScale = popup.ThingScale, Seconds = FlightSeconds, Bends = true, Returns = false, Done = popup.RewardBoxLanded,
        });
        if (!isBox) popup.Explain(Texts.Get("Popup_Reward_Full"));
        float seen = Time.Now + FlightSeconds + LookSeconds;
        yield return Wait.Until(() => isClosed || !popup.Object.IsRunning || !isBox && Time.Now > seen);
        if (popup.Object.IsRunning) popup.OnPopupClose();
        yield return Wait.Until(() => isClosed || !popup.Object.IsRunning);
        if (!isClosed) ObjectGenerator.Instance.UnActiveObject(gift.Object);
        held.CatchUp();
        Lobby.SetEventSystem(false);
        var landing = new Landing(longest: 3);
        yield return Wait.Until(() => isHome || landing.IsOver);

        void Close()
        {
            isClosed = true;
            if (!isBox)
            {
                Tweens.KillAll(gift.Object);
                RewardFlights.Send(gift, delay: 0, () => isHome = true);
            }
            held.CatchUp();
        }
    }

    static IEnumerator<Wait> BringNext(SpecCollectData next)
    {
        Panel.gauge.Show(next, 0);
        Panel.gauge.Gift.PopIn(0, 0.4f);
        yield return Wait.Seconds(0.4f);
    }
}
