/*
 * Goes through purchases as a player does, from a price button over the sheet of the store to the
 * popup of thanks or of failure, and on to the counter in the lobby. The first entry of the sheet
 * completes a purchase and the last one cancels it. Several tests run twice, once on the shop's
 * page in the lobby and once in a popup, since both must end alike. The expected amounts build on
 * the 100 coins the player starts with.
 */
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.Level;
using Velmorra.Lobby;
using Velmorra.Shop;
using Xunit;

namespace Velmorra.Tests.Shop;

/// <summary>What a player does in the shop, by its buttons.</summary>
public sealed class ShopVisitTests : ConnectedVisit
{
    /// <summary>
    /// Runs before each test case, as xUnit makes a new instance for each. No coins or purchases
    /// are therefore carried over from one case to the next.
    /// </summary>
    public ShopVisitTests()
    {
        var player = Player(1);
        player.gid = 12;
        Enter(player);
        Connect();
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void WhatIsBoughtIsShownAndFliesHome(bool onPage)
    {
        if (onPage) Lobby.OnClickShop();
        else LevelNeeds.Shop.OfferCoins(50);
        Frames(60);
        // The page begins with the first product of the full list, the popup with the running
        // offer. The price button pressed below must belong to this product, or the coins won't
        // add up.
        var first = (onPage ? ShopChoice.Of(isFold: false, 0) : ShopChoice.Rolling(0))[0];
        int coins = 100 + SpecDataManager.Instance.GetRewardDataList(first.reward_group_id).Find(reward => reward.item_id == (int)ItemType.Coin)!.reward_count;

        Press(PriceButton());
        // Loading has to show from the press until the store has answered, which is why it is
        // checked while the sheet is still open.
        Assert.True(Loading.Instance.IsLoading());
        Press(Sheet()[0]);
        Assert.Equal((coins, E_Popup.PopupShopPurchaseOK), (PlayerDataManager.Coin, PopupManager.Instance.GetCurrentPopupType()));

        PopupManager.Instance.GetCurrentPopup()!.OnPopupClose();
        // The coins are already in the player's data when the thanks appear, but the counter
        // follows only after they are closed. Waiting for the text therefore covers the flight of
        // the coins as well.
        WaitUntil(() => Lobby.HasInput && !Loading.Instance.IsLoading() && Counter() == coins.ToString("N0"));
        Assert.Equal((ScrollManager.Home, false), (Lobby.mnScroll.CurrentTabIndex, PopupManager.Instance.IsOpendedPopup()));
    }

    [Fact]
    public void WhoCancelsIsBackInTheShop()
    {
        LevelNeeds.Shop.OfferCoins(50);
        Frames(60);
        Press(PriceButton());
        Press(Sheet()[^1]);
        Assert.Equal((100, E_Popup.PopupShopPurchaseFail), (PlayerDataManager.Coin, PopupManager.Instance.GetCurrentPopupType()));

        PopupManager.Instance.GetCurrentPopup()!.OnPopupClose();
        WaitUntil(static () => !Loading.Instance.IsLoading());
        // The failure popup lay above the shop, and closing it must uncover the shop instead of
        // leading home.
        Assert.Equal(E_Popup.PopupShop, PopupManager.Instance.GetCurrentPopupType());
    }

    /// <summary>A product may be bought outside the shop, such as the pass in a popup above the shop.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void WhatIsSoldOutLeavesTheOpenShop(bool onPage)
    {
        var welcome = SpecDataManager.Instance.GetShopData(InAppID.WarmWelcomeBundle)!;
        if (onPage) Lobby.OnClickShop();
        else LevelNeeds.Shop.OfferCoins(0);
        // The page needs time to come into view, while the popup must list the product at once,
        // without a single frame.
        Frames(onPage ? 60 : 0);
        Assert.True(IsListed(welcome));

        // Both handlers are empty, so nothing in this call tells the open shop about the sale. It
        // has to notice by itself that the product is gone.
        MainThread.Post(static () => ShopStart.Store.Buy(InAppID.WarmWelcomeBundle, "", static () => { }, static () => { }));
        Frames(4);
        Press(Sheet()[0]);
        Assert.False(IsListed(welcome));
    }

    /// <summary>
    /// No amount of coins may be shown for a product without coins, not even that of the product shown there before. All packs that
    /// ship hold coins, so the test takes them out.
    /// </summary>
    [Theory]
    [InlineData(E_Popup.PopupShop)]
    [InlineData(E_Popup.PopupMoreLives)]
    [InlineData(E_Popup.IAP_WonderfulWeekendBundle)]
    public void AProductWithoutCoinsPromisesNone(E_Popup place)
    {
        // Splits the goods of all products into packs, with more than one reward, and the rest,
        // with one or none.
        var goods = SpecDataManager.Instance.specData.shop!.ConvertAll(static product => SpecDataManager.Instance.GetRewardDataList(product.reward_group_id))
            .ToLookup(static goods => goods.Count > 1);
        var packed = goods[true].SelectMany(static goods => goods).Where(static reward => reward.IsCoin).ToList();
        // Keeps the coin amounts that only packs can show. With packs of 1000 and 5000 coins and a
        // single product of 1000, the 5000 remains, as the 1000 may rightly stay in view. A 0 is
        // added because an empty amount may not be shown either.
        var amounts = packed.Select(static reward => reward.reward_count)
            .Except(goods[false].Select(static goods => goods.FirstOrDefault()?.reward_count ?? 0)).Append(0)
            .Select(static count => count.ToString("N0")).ToList();
        PlayerDataManager.SetLife(1);
        Open();
        // Makes sure that an amount is in view while the packs still hold coins. Without this, the
        // check at the end could pass just because it looks in the wrong place.
        Assert.Contains(amounts, Shows);
        PopupManager.Instance.GetCurrentPopup()!.OnPopupClose();
        Frames(60);
        SpecDataManager.Instance.specData.reward!.RemoveAll(packed.Contains);
        Open();
        Assert.DoesNotContain(amounts, Shows);

        void Open()
        {
            if (place == E_Popup.PopupShop) LevelNeeds.Shop.OfferCoins(0);
            else if (place == E_Popup.PopupMoreLives) LevelNeeds.Shop.OfferLives();
            else PopupManager.Instance.Open(place);
            Frames(60);
        }

        static bool Shows(string amount) => PopupManager.Instance.GetCurrentPopup()!.Object.GetAll<Label>()
            .Exists(label => label.IsRunning && label.Text == amount);
    }

    /// <summary>The draw has already shown its rewards, so they must not fly to the counters afterwards.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void AfterTheThanksForADrawNothingFlies(bool onPage)
    {
        // Grants the coins and sets the counter at once, from 100 to 150, as after a draw that has
        // shown its rewards. The thanks then get the same 50 coins only to display them.
        PlayerDataManager.GetSaveItem(ItemType.Coin, 50, EarnedBy.PurchaseByPackage, "", "");
        Lobby.SetCurrenctText();
        var thanks = (PopupShopPurchaseOK)PopupManager.Instance.Open(E_Popup.PopupShopPurchaseOK);
        thanks.Init([new() { item_id = (int)ItemType.Coin, reward_count = 50 }], isLobbyTab: onPage, isGacha: true);
        Frames(30);
        thanks.OnPopupClose();
        // Looks at the counter in each frame, because a flight could take it down and bring it
        // back to 150 before the end.
        for (int i = 0; i < 60; i++)
        {
            Frames(1);
            Assert.Equal("150", Counter());
        }
        Assert.True(Lobby.HasInput);
    }

    [Fact]
    public void BoostersBoughtBeforeALevelCanBeBroughtAlong()
    {
        var start = PopupGameStart.Open();
        var above = PopupManager.Instance.Open(E_Popup.PopupShopPurchaseFail);
        Frames(60);
        // The boosters arrive while another popup covers the start of the level. Closing that
        // popup must refresh the count below it, and 77 is a number easily told from others.
        PlayerDataManager.GetSaveItem(ItemType.PreBoosterHBomb, 77, EarnedBy.PurchaseByPackage, "", "");
        above.OnPopupClose();
        Frames(60);
        Assert.Contains(start.Object.GetAll<Label>(), label => label.IsRunning && label.Text == "77");
    }

    [Fact]
    public void CoinsBoughtForWantOfABoosterLeadBackToIt()
    {
        PopupGameStart.Open();
        PopupIngamePurchaseBooster.Offer(ShopCoin.PreBooster_Rocket_3, static () => { });
        Frames(60);
        var sale = (PopupIngamePurchaseBooster)PopupManager.Instance.GetCurrentPopup()!;
        // The first try finds too few coins and leads to the shop, where a pack is bought in the
        // next lines.
        sale.OnClickPurchase();
        Frames(60);
        Press(PriceButton());
        Press(Sheet()[0]);
        PopupManager.Instance.GetCurrentPopup()!.OnPopupClose();
        Frames(60);
        Assert.Same(sale, PopupManager.Instance.GetCurrentPopup());
        // Read only after the pack was bought, so that boosters which came with it aren't mistaken
        // for the three of this sale.
        long owned = PlayerDataManager.GetItemCount(ItemType.PreBoosterHBomb);
        sale.OnClickPurchase();
        Frames(60);
        Assert.Equal((E_Popup.PopupGameStart, owned + 3),
            (PopupManager.Instance.GetCurrentPopupType(), PlayerDataManager.GetItemCount(ItemType.PreBoosterHBomb)));
        Assert.Equal(PlayerDataManager.Coin.ToString("N0"), Counter());
    }

    [Fact]
    public void AllRowsOfCoinsAreCounted()
    {
        List<SpecReward> rewards = [.. new[] { 30, 12 }.Select(static coins => new SpecReward { item_id = (int)ItemType.Coin, reward_count = coins })];
        PlayerDataManager.GetSaveItems(rewards, EarnedBy.Test, "", "");
        // The data already holds 142 coins, 100 and the two rows of 30 and 12. Holding back 42
        // makes the counter show 100 until the coins have flown. If only one row were counted, it
        // would stop at 130 or 112.
        Lobby.HoldCoins(42);
        Assert.Equal("100", Counter());
        Lobby.CreateRewardItem(rewards);
        WaitUntil(static () => Lobby.HasInput && Counter() == "142");
    }

    /// <summary>The offers below popups can be bought on any page, and their goods fly to a place in view.</summary>
    [Theory]
    [InlineData(ScrollManager.Home)]
    [InlineData(ScrollManager.Episodes)]
    public void NoRewardFliesOffTheScreen(int page)
    {
        Lobby.mnScroll.OnClickTab(page);
        Frames(60);
        // Takes one item of each of four kinds, since their goods may fly to different places.
        // Only the horizontal position is checked, as the pages lie side by side.
        foreach (var type in (ItemType[])[ItemType.Coin, ItemType.LifeUnlimitedSec, ItemType.PreBoosterHBomb, ItemType.BoosterHammer])
            Assert.InRange(Lobby.GetRewardItemPos(type)!.ToScreen(default).X, 0, Screen.Width);
    }

    /// <summary>
    /// Searches the popup on top or, if none is open, the scene, which is how one check serves both
    /// the popup and the page. Labels that aren't running don't count.
    /// </summary>
    static bool IsListed(SpecShop product) =>
        (PopupManager.Instance.GetCurrentPopup()?.Object ?? Scenes.Active).GetAll<Label>()
            .Exists(label => label.IsRunning && label.Text == Texts.Get(product.item_name!));

    /// <summary>
    /// Reads the first label at the place where coins fly to, so it gives the text the player sees
    /// and not the amount in the data.
    /// </summary>
    static string Counter() => Lobby.GetRewardItemPos(ItemType.Coin)!.GetDown<Label>()!.Text;
}
