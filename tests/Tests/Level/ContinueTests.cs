using System.Numerics;
using Module_3Match;
using Velmorra.App;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Input;
using Velmorra.Engine.Storage;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.Level;
using Xunit;

namespace Velmorra.Tests.Level;

public sealed class ContinueTests : GameTest
{
    /// <summary>The first continue in a level may be free. Each paid one costs more than the last, up to a highest price.</summary>
    [Theory]
    [InlineData(true, 0, 0, "Free", 0, 0, 5, 0)]
    [InlineData(false, 0, 5000, "Pay Video", 500, 1, 5, 0)]
    [InlineData(false, 1, 5000, "Pay", 900, 2, 5, 1)]
    [InlineData(false, 2, 5000, "Pay", 1500, 3, 5, 2)]
    [InlineData(false, 3, 5000, "Pay", 2200, 4, 5, 3)]
    [InlineData(false, 9, 5000, "Pay", 2200, 10, 5, 3)]
    [InlineData(false, 0, 499, "Pay Video", 0, 0, 0, 0)]
    public void EachHasItsPrice(bool isFirst, int paidBefore, int coins, string buttons, int price, int paidAfter, int moves, int boosters)
    {
        var (level, offer) = Lose(isFirst, paidBefore, coins);
        var offered = offer.Object.GetAll<Button>().FindAll(button => button is { IsRunning: true, Name: "Free" or "Pay" or "Video" });
        Assert.Equal(buttons, string.Join(' ', offered.Select(button => button.Name).Order()));

        offered.Find(button => button.Name != "Video")!.Click();
        Frames(1);

        Assert.Equal((coins - price, paidAfter, moves), (PlayerDataManager.Coin, level.continueCnt, level.move.Count));
        Assert.Equal(boosters, moves == 0 ? 0 : InGameManager.preboosters?.Sum(given => given.count) ?? 0);
        Assert.Equal(moves > 0 ? InGameManager.GameState.Play : InGameManager.GameState.Stop, level.state);
    }

    [Fact]
    public void ClosingItOnceWarnsAndTwiceCostsALife()
    {
        var (_, offer) = Lose(isFirst: false, paidBefore: 0, coins: 0);
        Frames(45);
        DoubleClick(offer.Object.GetDown<CrossButton>()!, between: 26);
        Assert.Equal((E_Popup.PopupIngameContinue, 5), (PopupManager.Instance.GetCurrentPopupType(), PlayerDataManager.Life));
        offer.OnPopupClose();
        Frames(2);
        Assert.Equal((E_Popup.PopupGameStart, 4), (PopupManager.Instance.GetCurrentPopupType(), PlayerDataManager.Life));
    }

    /// <summary>
    /// Whoever presses the back key twice, taps twice beside the offer, or taps on the cross right after the back key or a long press can't have
    /// read yet what giving up costs.
    /// </summary>
    [Theory]
    [InlineData("key")]
    [InlineData("dim")]
    [InlineData("cross")]
    [InlineData("key, cross")]
    public void ASecondPressIsNoAnswerToTheWarning(string how)
    {
        var (_, offer) = Lose(isFirst: false, paidBefore: 0, coins: 0);
        Frames(45);
        var cross = offer.Object.GetDown<CrossButton>()!.ToScreen(default);
        for (int i = 0; i < 2; i++)
        {
            if (how == "key" || how == "key, cross" && i == 0) InputQueue.Tap(Key.Escape);
            else if (how == "dim") Swipe(new(200 + 200 * i, 60), 0, rest: 1);
            else
            {
                InputQueue.Press(cross.X, cross.Y);
                Frames(i == 0 ? 40 : 4);
                InputQueue.Release(cross.X, cross.Y);
            }
            Frames(22);
        }
        Assert.True(offer.Object.GetAll<Button>().Exists(static button => button.Name == "GiveUp"));
        Assert.Equal((E_Popup.PopupIngameContinue, 5), (PopupManager.Instance.GetCurrentPopupType(), PlayerDataManager.Life));
    }

    /// <summary>
    /// Players still swipe over the board, or tap on it, when the offer opens under their finger. That must neither buy anything nor be
    /// taken for giving up. Once they have stopped, a tap buys at once, but a swipe still doesn't.
    /// </summary>
    [Theory]
    [InlineData(64)]
    [InlineData(0)]
    public void WhatIsMeantForTheBoardIsNoAnswer(float way)
    {
        var (_, offer) = Lose(isFirst: false, paidBefore: 0, coins: 500);
        var pay = offer.Object.GetAll<Button>().Find(button => button.Name == "Pay")!;
        var cross = offer.Object.GetDown<CrossButton>()!;
        for (int i = 0; i < 2; i++)
            foreach (var place in new[] { pay.ToScreen(default), cross.ToScreen(default), new(360, 950) }) Swipe(place, way, rest: 15);
        Frames(45);
        Swipe(pay.ToScreen(default), 64, rest: 40);
        Assert.Equal((500, false), (PlayerDataManager.Coin, offer.Object.GetAll<Button>().Exists(button => button.Name == "GiveUp")));
        Swipe(pay.ToScreen(default), 0, rest: 1);
        Assert.Equal(0, PlayerDataManager.Coin);
    }

    /// <summary>In a wide window the dim goes on beside the screen. A click there closes other popups, but gives no level up.</summary>
    [Fact]
    public void ClicksBesideTheScreenGiveNothingUp()
    {
        var (_, offer) = Lose(isFirst: false, paidBefore: 0, coins: 500);
        Frames(45);
        for (int i = 0; i < 3; i++) Swipe(new(-300, 640), 0, rest: 40);
        Assert.Equal((true, false), (offer.IsOnTop, offer.Object.GetAll<Button>().Exists(static button => button.Name == "GiveUp")));
    }

    /// <summary>A player who wants to leave the offer at once taps on the cross, and again and again because nothing happens.</summary>
    [Fact]
    public void WhoKeepsTappingIsHeard()
    {
        var (_, offer) = Lose(isFirst: false, paidBefore: 0, coins: 500);
        Frames(20);
        var cross = offer.Object.GetDown<CrossButton>()!.ToScreen(default);
        for (int i = 0; i < 5; i++) Swipe(cross, 0, rest: 27);
        Assert.True(offer.Object.GetAll<Button>().Exists(static button => button.Name == "GiveUp"));
    }

    /// <summary>The player knows the offer already when it warns of what giving up costs, or comes back from below another popup.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WhoKnowsItNeedNotWaitAgain(bool wasCovered)
    {
        var (_, offer) = Lose(isFirst: false, paidBefore: 0, coins: 500);
        Frames(45);
        if (wasCovered)
        {
            PopupManager.Instance.Open(E_Popup.PopupAsk);
            PopupManager.Instance.Close();
        }
        else offer.OnPopupClose();
        Frames(30);
        Swipe(offer.Object.GetAll<Button>().Find(static button => button.Name == "Pay")!.ToScreen(default), 0, rest: 1);
        Assert.Equal(0, PlayerDataManager.Coin);
    }

    /// <summary>More moves couldn't help on such a board, so the game must not sell any.</summary>
    [Fact]
    public void ABoardOnWhichNothingCanEverMatchIsLostWithoutAnOffer()
    {
        Begin(new UserData { gid = 12, coin = 5000, life = 5, try_count = 1 }, new()
        {
            id = 12, moves = 9, missions = "N:O:9",
            board = new() { width = 2, height = 2, slots = "N,N,N,N", blocks = "N:R,N:G,N:B,N:Y", globalGenerates = "N:R:1:-1:1", generates = "" },
        });
        for (int i = 0; i < 600 && PopupManager.Instance.GetCurrentPopup() is not (PopupGameContinue or PopupGameStart); i++) Frames(1);
        Assert.Equal((E_Popup.PopupGameStart, 4, 5000), (PopupManager.Instance.GetCurrentPopupType(), PlayerDataManager.Life, PlayerDataManager.Coin));
    }

    [Fact]
    public void ThePassBoughtThereIsThePrice()
    {
        var (level, _) = Lose(isFirst: false, paidBefore: 0, coins: 0);

        PopupManager.Instance.Open(E_Popup.PopupShopPurchaseOK_VIPPass).OnPopupClose();
        Frames(1);

        Assert.Equal((5, InGameManager.GameState.Play), (level.move.Count, level.state));
    }

    /// <summary>
    /// After a paid continue, the player can't get one for watching a video until the next day. On this night in Havana the clocks
    /// skip midnight, and the wait must still be right.
    /// </summary>
    [Fact]
    public void ItIsPaidOnTheEveOfADayWithoutMidnight()
    {
        PlayerNeeds.Clock = new EveInHavana();
        var (level, offer) = Lose(isFirst: false, paidBefore: 0, coins: 500);
        offer.OnClickContinue();
        Assert.Equal((0, 5), (PlayerDataManager.Coin, level.move.Count));
        Assert.Equal(12 * 3600, LocalUserDataManager.GetRemainTimer(PopupGameContinue.CONTINUE_REWARD_AD_BLOCK_TIMER));
    }

    sealed class EveInHavana : TimeProvider
    {
        public override TimeZoneInfo LocalTimeZone { get; } = TimeZoneInfo.FindSystemTimeZoneById("America/Havana");
        public override DateTimeOffset GetUtcNow() => new(2024, 3, 9, 17, 0, 0, default);
    }

    internal static (CorvaltonIngameManager Level, PopupGameContinue Offer) Lose(bool isFirst, int paidBefore, int coins)
    {
        var level = Begin(new() { gid = 12, coin = coins, life = 5, try_count = 1, is_continue = isFirst ? 0 : 1 }, MapDataLoader.Load(12));
        level.continueCnt = paidBefore;
        level.move.Count = 0;
        for (int i = 0; i < 600 && PopupManager.Instance.GetCurrentPopup() is not PopupGameContinue; i++) Frames(1);
        return (level, Assert.IsType<PopupGameContinue>(PopupManager.Instance.GetCurrentPopup()));
    }

    static CorvaltonIngameManager Begin(UserData player, GameJsonData? record)
    {
        Assets.Add(PopupTemplates.List());
        SpecDataManager.Instance.LoadLocalSpecData();
        Preferences.SetString("UserData", Json.Write(player));
        PlayerDataManager.LoadLocalData();
        LevelScene.Build(Scenes.Active, 12, record);
        Frames(60);
        return CorvaltonIngameManager.Current!;
    }
}
