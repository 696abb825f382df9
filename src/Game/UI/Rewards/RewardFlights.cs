using System.Numerics;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Animation;
using Velmorra.Engine.UI;
using Velmorra.Framework;

namespace Velmorra.UI;

/// <summary>Flights of rewards that several screens use.</summary>
public static class RewardFlights
{
    const float Rise = 120, RiseSeconds = 0.7f;

    /// <summary>
    /// Flies a reward from its place on the screen to its counter. Coins fly as several icons. The counters of coins and unlimited lives
    /// only go up when the icons land.
    /// </summary>
    /// <param name="end">Where all rewards except coins fly. Null sends each to its own counter or button in the lobby.</param>
    public static void Send(RewardItem view, float delay, Action? done, Rect? end = null)
    {
        var start = ItemGetTween.FromScreen(((Rect)view.Object).ToScreen(default));
        var (type, count) = (view.rewardType, view.rewardCnt);
        if (type == ItemType.Coin) end = null;
        if ((end ?? PopupNeeds.Lobby.GetRewardItemPos(type)) is not { } target) Fade(view, start, done);
        else if (type == ItemType.Coin)
        {
            ObjectGenerator.Instance.UnActiveObject(view.Object);
            SendCoins(count, start, target, done, delay);
        }
        else
        {
            int seconds = type == ItemType.LifeUnlimitedSec ? count : 0;
            PopupNeeds.Lobby.HoldLives(seconds);
            ItemGetTween.Instance.ShowGetItemffect(new()
            {
                Kind = ShowGetItemType.Straight, Reward = type, Amount = count, Icon = view.Object, From = start, Target = target,
                StartScale = view.Object.Scale.X, EndScale = 0.5f, Seconds = 0.4f, SpawnDelay = delay, StepBack = 0.7f, Flutters = true,
                Landed = () => PopupNeeds.Lobby.HoldLives(-seconds), Done = done,
            });
        }
    }

    /// <summary>Lets coins scatter and dash to their counter, which begins to count up when the first one lands.</summary>
    public static void SendCoins(int count, Vector2 start, Rect counter, Action? done, float delay = 0)
    {
        PopupNeeds.Lobby.HoldCoins(count);
        ItemGetTween.Instance.ShowGetItemffect(new()
        {
            Kind = ShowGetItemType.Straight, Reward = ItemType.Coin, Amount = count, From = start, Target = counter,
            StartScale = 0.7f, EndScale = 0.5f, Seconds = 0.7f, SpawnDelay = delay, Radius = 50, Grows = true, Flutters = true, Pops = true,
            Landed = () => PopupNeeds.Lobby.CountCoins(count), Done = done,
        });
    }

    /// <summary>Lets a reward rise and shrink away, because this screen has no counter for it. The reward then counts as landed.</summary>
    static void Fade(RewardItem view, Vector2 start, Action? done)
    {
        var icon = view.Object;
        icon.SetParent(ItemGetTween.Instance.trParentPos);
        icon.SetLayer(Layers.Screen);
        icon.Position = new(start, 0);
        icon.ScaleTo(0, RiseSeconds).With(Ease.InBack);
        icon.MoveYTo(start.Y + Rise, RiseSeconds).With(Ease.OutQuad).OnDone(() =>
        {
            ObjectGenerator.Instance.UnActiveObject(icon);
            done.Raise(icon);
        });
    }
}
