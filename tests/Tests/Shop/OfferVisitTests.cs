using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.Level;
using Velmorra.Lobby;
using Velmorra.Shop;
using Velmorra.Tests.Level;
using Velmorra.UI;
using Xunit;
using static Module_3Match.InGameManager;

namespace Velmorra.Tests.Shop;

/// <summary>Offers where players meet them.</summary>
public sealed class OfferVisitTests : ConnectedVisit
{
    static PopupManager Popups => PopupManager.Instance;

    static Button Strip() => (Button)Popups.GetCurrentPopup()!.Object.Children.Last(static thing => thing.Name == "Offers").Children[0];

    /// <summary>
    /// The next popup must wait until the player has closed the popup that thanks for the purchase. Otherwise it would open below
    /// that popup, and close with it.
    /// </summary>
    [Fact]
    public void WhatFollowsAnOfferWaitsForTheThanks()
    {
        Enter(Player(1));
        Connect();
        bool isNext = false;
        HomeSteps.LeagueStart = () => { isNext = true; return null; };
        Lobby.EpisodeClearOpenPopup();
        Frames(30);
        Assert.Equal(E_Popup.IAP_EpisodeClearBundle, Popups.GetCurrentPopupType());

        Press(PriceButton());
        Press(Sheet()[0]);
        Frames(30);
        Assert.Equal((E_Popup.PopupShopPurchaseOK, false), (Popups.GetCurrentPopupType(), isNext));
        Popups.GetCurrentPopup()!.OnPopupClose();
        Frames(4);
        Assert.False(isNext);

        WaitUntil(() => isNext);
        Assert.True(Lobby.HasInput);
    }

    [Fact]
    public void AFinishedRoomBeginsASale()
    {
        Enter(Player(1));
        var banners = Scenes.Active.GetDown<BundleBannerContainer>(inactiveToo: true)!;
        Assert.False(banners.Active);
        Lobby.EpisodeClearOpenPopup();
        Frames(10);
        Popups.GetCurrentPopup()!.OnPopupClose();
        Frames(2);
        Assert.True(banners.Active);
    }

    [Fact]
    public void WithoutAConnectionThePassOpensNothing()
    {
        ReachabilityChecker.Server = new TaskCompletionSource<Uri?>().Task;
        var player = Player(1);
        player.gid = 40;
        Enter(player);
        Lobby.OnClickShop();
        Frames(60);
        SceneObject row = Scenes.Active.GetAll<Label>().Find(static label => label.IsRunning
            && label.Term == SpecDataManager.Instance.GetShopData(InAppID.VIPPass)!.item_name)!;
        while (row.GetDown<StorePriceText>() == null) row = row.Parent!;
        Press((Button)row.GetDown<StorePriceText>()!.Object);
        Assert.Equal((false, true),
            (Popups.IsOpendedPopup(), Scenes.Active.GetAll<UIAlert>().Exists(static toast => toast.Text == Texts.Get("Message_NoInternet_Default"))));
    }

    [Fact]
    public void AStoreThatWasOutOfReachOpensWithTheConnection()
    {
        var (address, server) = (ReachabilityChecker.Server, new TaskCompletionSource<Uri?>());
        ReachabilityChecker.Server = server.Task;
        Enter(Player(1));
        ShopStart.Store = new DistantStore();
        LevelNeeds.Shop.OfferCoins(0);
        Frames(60);
        Assert.NotEqual("3 EUR", PriceButton().Label.Text);
        MainThread.Post(() => server.SetResult(address.Result));
        WaitUntil(static () => PriceButton().Label.Text == "3 EUR");
    }

    /// <summary>
    /// The player buys coins in the popup that offers more moves. The coins pay for the moves at once, while the popup that thanks
    /// for the purchase still covers the offer.
    /// </summary>
    [Fact]
    public void WhoBuysUnderALostLevelPlaysOn()
    {
        LocalUserDataManager.IncreaseShopPurchaseCount((int)InAppID.CoinPackage0);
        var (level, _) = ContinueTests.Lose(isFirst: false, paidBefore: 0, coins: 0);
        Connect();
        Press(Strip());
        Press(Sheet()[0]);
        Frames(60);
        Assert.Equal((500, 5), (PlayerDataManager.Coin, level.move.Count));

        Popups.GetCurrentPopup()!.OnPopupClose();
        Frames(30);
        Assert.Equal((GameState.Play, false), (level.state, Popups.IsOpendedPopup()));

        // The offer of more moves is closed, so coins that are bought now must not pay for moves.
        MainThread.Post(static () => ShopStart.Store.Buy(InAppID.Coin_1, "", static () => { }, static () => { }));
        Frames(4);
        Press(Sheet()[0]);
        Assert.Equal((1550, 5), (PlayerDataManager.Coin, level.move.Count));
    }

    /// <summary>The last offer comes up when the player has already given up, and covers the popup that pays for the moves.</summary>
    [Theory]
    [InlineData(true, 5, 5, E_Popup.Null)]
    [InlineData(false, 0, 4, E_Popup.PopupGameStart)]
    public void TheLastOfferDecidesALostLevel(bool isBought, int moves, int lives, E_Popup next)
    {
        var (level, _) = ContinueTests.Lose(isFirst: false, paidBefore: 0, coins: 0);
        PlayerDataManager.SetLevel(16);
        Connect();
        for (int i = 0; i < 2; i++)
        {
            Popups.GetCurrentPopup()!.OnPopupClose();
            Frames(30);
        }
        Assert.Equal(E_Popup.IAP_DontGiveUpNow, Popups.GetCurrentPopupType());
        if (isBought)
        {
            Press(PriceButton());
            Press(Sheet()[0]);
            Frames(30);
        }
        Popups.GetCurrentPopup()!.OnPopupClose();
        Frames(30);
        Assert.Equal((moves, lives, next), (level.move.Count, PlayerDataManager.Life, Popups.GetCurrentPopupType()));
    }

    /// <summary>The player has tapped to give up, and taps on the last offer's cross without reading it. A double click does less.</summary>
    [Theory]
    [InlineData(true, E_Popup.PopupGameStart)]
    [InlineData(false, E_Popup.IAP_DontGiveUpNow)]
    public void WhoGivesUpQuicklyIsHeardOnce(bool isMeant, E_Popup shown)
    {
        var (_, offer) = ContinueTests.Lose(isFirst: false, paidBefore: 0, coins: 0);
        PlayerDataManager.SetLevel(16);
        Connect();
        offer.OnPopupClose();
        Frames(60);
        var cross = offer.Object.GetDown<CrossButton>()!.ToScreen(default);
        var giveUp = offer.Object.GetAll<Button>().Find(static button => button.Name == "GiveUp")!.ToScreen(default);
        Swipe(isMeant ? giveUp : cross, 0, rest: 24);
        Assert.Equal(E_Popup.IAP_DontGiveUpNow, Popups.GetCurrentPopupType());
        Swipe(cross, 0, rest: 24);
        Assert.Equal(shown, Popups.GetCurrentPopupType());
    }

    [Fact]
    public void MoreLivesBringsLivesWithEveryPurchase()
    {
        Enter(Player(1));
        Connect();
        LevelNeeds.Shop.OfferLives();
        Frames(30);
        Press(Strip());
        Press(Sheet()[0]);

        // An hour is in the pack itself, and half an hour is added where it is sold.
        Assert.InRange(PlayerDataManager.RemainUnlimitedLifeSecond, 5380, 5400);
    }

    /// <summary>A store that fails at first, and lists everything at the next try.</summary>
    sealed class DistantStore : IStore
    {
        public StoreState State { get; private set; } = StoreState.Failed;

        public event Action? StateChanged;
        public event Action<(InAppID Product, string Place)>? Purchased { add { } remove { } }

        public void Load()
        {
            State = StoreState.Loaded;
            StateChanged?.Invoke();
        }

        public InAppID FindProduct(string? productKey) => new TestStore().FindProduct(productKey);
        public string? FindKey(InAppID product) => new TestStore().FindKey(product);
        public StorePrice? FindPrice(InAppID product) => new(3, "EUR", IsForSale: true);
        public void Buy(InAppID product, string place, Action succeeded, Action failed,
            IReadOnlyList<(ItemType type, int amount)>? extras = null, bool isMore = false) => failed();
    }
}
