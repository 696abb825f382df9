using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Sound;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.UI;

namespace Velmorra.Lobby;

/// <summary>Flies rewards to their counters. The counters change only when the rewards land.</summary>
public sealed partial class UIManagerLobby
{
    const float SecondsPerIcon = 0.15f, LifeDelay = 0.5f, LifeSeconds = 0.7f, LookSeconds = 0.9f;

    internal Rect coinCurrency = null!, heartCurrency = null!, btnStart = null!;
    int coinsInFlight;

    CoinPanel CoinPanel => coinCurrency.Get<CoinPanel>()!;

    /// <summary>
    /// The coins that have arrived at the counter. The player also owns the coins that are still on their way, and may have spent them
    /// already.
    /// </summary>
    int LandedCoins => Math.Max(0, PlayerDataManager.Coin - coinsInFlight);

    /// <summary>The tab of the home page. Rewards from another page fly there if no counter for them is in view.</summary>
    public Rect HomeTab => (Rect)mnScroll.GetBtnTr(ScrollManager.Home);

    /// <summary>
    /// Where a reward flies to; null for nowhere. Boosters fly to the play button, or to the home
    /// page's tab while another page is in view.
    /// </summary>
    public Rect? GetRewardItemPos(ItemType type) => type switch
    {
        ItemType.Life or ItemType.LifeUnlimitedSec => heartCurrency,
        ItemType.Coin => coinCurrency,
        ItemType.Star => stars,
        ItemType.SeasonPass => (Rect)mnScroll.GetBtnTr(1),
        <= ItemType.PreBoosterRainbowUnlimitedSec => mnScroll.CurrentTabIndex == ScrollManager.Home ? btnStart : HomeTab,
        _ => null,
    };

    /// <summary>Lifts the counter of lives, coins or stars above the open popup, or puts it back. Does nothing for other items.</summary>
    public void GetCurrenctPos(ItemType type, bool isClose)
    {
        if (type is ItemType.Life or ItemType.Coin or ItemType.Star) SetOverlayCurrency((CounterFrame)GetRewardItemPos(type)!, isClose);
    }

    /// <summary>Lifts a counter above the open popup, or puts it back behind it. Its position stays the same.</summary>
    public static void SetOverlayCurrency(CounterFrame counter, bool isClose)
    {
        var place = counter.Get<BehindPopups>()!;
        place.Lift(!isClose);
        var canvas = counter.Get<Canvas>() ?? counter.Add(new Canvas());
        if (place.IsLifted) canvas.SortingOrder = PopupManager.AboveAllPopups;
        else canvas.HasOwnOrder = false;
        counter.IsOnlySeen = place.IsLifted;
        counter.SetLayer(place.IsLifted ? Layers.Popup : Layers.Default);
    }

    /// <summary>
    /// Keeps new coins out of the counter until they land and <see cref="CountCoins"/> is called. The player already owns them.
    /// </summary>
    public void HoldCoins(int count)
    {
        if (count == 0) return;
        coinsInFlight += count;
        CoinPanel.autoText = false;
        CoinPanel.Show(LandedCoins);
    }

    public void CountCoins(int count)
    {
        int from = LandedCoins;
        coinsInFlight = Math.Max(0, coinsInFlight - count);
        float seconds = ItemGetTween.CountIcons(ShowGetItemType.Straight, ItemType.Coin, count, isGiven: false) * SecondsPerIcon;
        CoinPanel.CountTo(from, LandedCoins, seconds).OnDone(() =>
        {
            if (coinsInFlight > 0) return;
            CoinPanel.autoText = true;
            CoinPanel.Refresh();
        });
    }

    /// <summary>Keeps new seconds of unlimited lives out of the counter until they land. The player already owns them.</summary>
    public void HoldLives(int seconds) => heartCurrency.Get<HeartPanel>()!.Hold(seconds);

    /// <summary>
    /// Flies a life from the middle of the screen to its counter. The player already owns the life. If a popup is open, the counter is
    /// shown above the popup during the flight.
    /// </summary>
    public void FlyLife()
    {
        Audio.Play("life_appear_refill");
        if (PopupManager.Instance.IsOpendedPopup()) Run(LiftForFlight());
        ItemGetTween.Instance.ShowGetItemffect(new()
        {
            Kind = ShowGetItemType.Beizer, Reward = ItemType.Life, Target = heartCurrency,
            EndScale = 0.5f, Seconds = LifeSeconds, SpawnDelay = LifeDelay, Bends = true, Hangs = true, Flutters = true, Pops = true, Landed = ShowTeamHearts,
        });
    }

    IEnumerator<Wait> LiftForFlight()
    {
        GetCurrenctPos(ItemType.Life, isClose: false);
        yield return Wait.Seconds(LifeDelay + LifeSeconds + LookSeconds);
        GetCurrenctPos(ItemType.Life, isClose: true);
    }

    /// <summary>Updates the counter after the player's team has sent lives, or after they were taken.</summary>
    public void ShowTeamHearts() => heartCurrency.Get<HeartPanel>()!.Tick();

    /// <summary>Updates the counter after coins were paid or spent elsewhere.</summary>
    public void SetCurrenctText() => CoinPanel.Refresh();

    /// <summary>Opens the popup that shows rewards. They were granted before, unless the options say otherwise.</summary>
    public PopupItemReward SetRewardPopup(
        SceneObject? rewardBox, Action? onCloseAction, Action? onRewardCompleteAction, List<SpecReward> data, RewardOptions? options = null)
    {
        var popup = (PopupItemReward)PopupManager.Instance.Open(E_Popup.PopupItemReward);
        popup.Init(rewardBox, onCloseAction, onRewardCompleteAction, data, options: options);
        return popup;
    }

    /// <summary>
    /// Turns to the home page, and flies what was bought in the shop to its places there, as <see cref="CreateRewardItem"/> does.
    /// </summary>
    public void PurchaseLobbyItemGEt(List<SpecReward> boxData) => Run(PurchaseLobbyItem(boxData));

    IEnumerator<Wait> PurchaseLobbyItem(List<SpecReward> boxData)
    {
        SetEventSystem(false);
        mnScroll.OnClickTab(ScrollManager.Home);
        yield return Wait.Seconds(0.6f);
        yield return Run(FlyHome(boxData));
    }

    /// <summary>
    /// Flies rewards from the middle of the screen to their places: the coins, then the others. The player owns them already, and the
    /// caller has kept them out of the counters with <see cref="HeldRewards"/>. The counters add them when they land.
    /// </summary>
    public void CreateRewardItem(List<SpecReward> dummyData) => Run(FlyHome(dummyData));

    IEnumerator<Wait> FlyHome(List<SpecReward> rewards)
    {
        SetEventSystem(false);
        if (rewards.Where(static reward => reward.IsCoin).Sum(static reward => reward.reward_count) is > 0 and var coins)
        {
            var landing = new Landing();
            HoldCoins(-coins);
            RewardFlights.SendCoins(coins, default, coinCurrency, landing.Land);
            yield return landing.Over;
        }
        var others = rewards.FindAll(static reward => !reward.IsCoin);
        var last = new Landing();
        for (int i = 0; i < others.Count; i++)
        {
            var view = MNRes.CreateRewardItem((ItemType)others[i].item_id, ItemGetTween.Instance.trParentPos);
            view.Object.SetLayer(Layers.Screen);
            view.InitData((ItemType)others[i].item_id, others[i].reward_count, isAnim: true);
            view.Object.Position = new(SpawnPlace(i), 0);
            view.SetReSpawnAnim();
            if (view.rewardType == ItemType.LifeUnlimitedSec) HoldLives(-view.rewardCnt);
            RewardFlights.Send(view, delay: 0.25f, i == others.Count - 1 ? last.Land : null);
            yield return Wait.Seconds(0.1f);
        }
        if (others.Count > 0) yield return last.Over;
        SetEventSystem(true);
    }

    /// <summary>Where a reward appears. The rows hold one and two rewards in turn, from the bottom up.</summary>
    static System.Numerics.Vector2 SpawnPlace(int i)
    {
        int row = i / 3 * 2 + (i % 3 == 0 ? 0 : 1);
        return new(i % 3 == 0 ? 0 : i % 3 == 1 ? -60 : 60, -150 + 80 * row);
    }

    // Nothing in the game calls this yet.

    /// <summary>Puts an empty bubble over something that pays rewards. The caller fills it, and returns it to the pool.</summary>
    public static RewardBubble CreateRewardBubble(SceneObject trPos)
    {
        var bubble = (RewardBubble)ObjectGenerator.Instance.GenerateObject(RewardBubble.Template, trPos)!;
        (bubble.Scale, bubble.Position) = (System.Numerics.Vector2.One, default);
        return bubble;
    }
}
