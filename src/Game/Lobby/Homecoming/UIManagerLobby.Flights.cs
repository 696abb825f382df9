using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Sound;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.UI;

namespace Velmorra.Lobby;

/// <summary>Where rewards land, and how the counters follow.</summary>
public sealed partial class UIManagerLobby
{
    const float SecondsPerIcon = 0.15f, LifeDelay = 0.5f, LifeSeconds = 0.7f, LookSeconds = 0.9f;

    internal Rect coinCurrency = null!, heartCurrency = null!, btnStart = null!;
    int coinsInFlight;

    CoinPanel CoinPanel => coinCurrency.Get<CoinPanel>()!;

    /// <summary>Those on their way may be spent already.</summary>
    int LandedCoins => Math.Max(0, PlayerDataManager.Coin - coinsInFlight);

    /// <summary>What is won on another page flies there, if nothing in view counts it.</summary>
    public Rect HomeTab => (Rect)mnScroll.GetBtnTr(ScrollManager.Home);

    /// <summary>What waits for the next level goes to the way there, or to the home page's tab while another page is in view.</summary>
    public Rect? GetRewardItemPos(ItemType type) => type switch
    {
        ItemType.Life or ItemType.LifeUnlimitedSec => heartCurrency,
        ItemType.Coin => coinCurrency,
        ItemType.Star => stars,
        ItemType.SeasonPass => (Rect)mnScroll.GetBtnTr(1),
        <= ItemType.PreBoosterRainbowUnlimitedSec => mnScroll.CurrentTabIndex == ScrollManager.Home ? btnStart : HomeTab,
        _ => null,
    };

    /// <summary>Lifts the counter of lives, coins or stars above the open popup, which may receive some, or puts it back.</summary>
    public void GetCurrenctPos(ItemType type, bool isClose)
    {
        if (type is ItemType.Life or ItemType.Coin or ItemType.Star) SetOverlayCurrency((CounterFrame)GetRewardItemPos(type)!, isClose);
    }

    /// <summary>It stays where it is.</summary>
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

    /// <summary>So many are in the record already, but the counter waits until they land.</summary>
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

    /// <summary>So many seconds of unlimited lives are in the record already, but the counter waits until they land.</summary>
    public void HoldLives(int seconds) => heartCurrency.Get<HeartPanel>()!.Hold(seconds);

    /// <summary>A life from the middle of the screen: it is in the record already. The counter shows above an open popup until it has come.</summary>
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

    /// <summary>Lives from the player's team wait to be taken, or were.</summary>
    public void ShowTeamHearts() => heartCurrency.Get<HeartPanel>()!.Tick();

    /// <summary>The record has other coins than the counter shows.</summary>
    public void SetCurrenctText() => CoinPanel.Refresh();

    /// <summary>Shows rewards that were granted before, unless the options say otherwise.</summary>
    public PopupItemReward SetRewardPopup(SceneObject? rewardBox, Action? onCloseAction, Action? onRewardCompleteAction, List<SpecReward> data, RewardOptions? options = null)
    {
        var popup = (PopupItemReward)PopupManager.Instance.Open(E_Popup.PopupItemReward);
        popup.Init(rewardBox, onCloseAction, onRewardCompleteAction, data, options: options);
        return popup;
    }

    /// <summary>What was bought on the shop's page flies to its places once the home page is in view.</summary>
    public void PurchaseLobbyItemGEt(List<SpecReward> boxData) => Run(PurchaseLobbyItem(boxData));

    IEnumerator<Wait> PurchaseLobbyItem(List<SpecReward> boxData)
    {
        SetEventSystem(false);
        mnScroll.OnClickTab(ScrollManager.Home);
        yield return Wait.Seconds(0.6f);
        yield return Run(FlyHome(boxData));
    }

    /// <summary>A list that was granted elsewhere flies home from the middle: the coins, then the others. The counters hold them back already.</summary>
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

    /// <summary>Rows of one and two in turn, upwards.</summary>
    static System.Numerics.Vector2 SpawnPlace(int i)
    {
        int row = i / 3 * 2 + (i % 3 == 0 ? 0 : 1);
        return new(i % 3 == 0 ? 0 : i % 3 == 1 ? -60 : 60, -150 + 80 * row);
    }

    // Nothing in the game calls this yet.

    /// <summary>A bubble over something that pays, yet to be filled. Whoever asked for it gives it back to the pool.</summary>
    public static RewardBubble CreateRewardBubble(SceneObject trPos)
    {
        var bubble = (RewardBubble)ObjectGenerator.Instance.GenerateObject(RewardBubble.Template, trPos)!;
        (bubble.Scale, bubble.Position) = (System.Numerics.Vector2.One, default);
        return bubble;
    }
}
