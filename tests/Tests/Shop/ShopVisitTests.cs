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
        var first = (onPage ? ShopChoice.Of(isFold: false, 0) : ShopChoice.Rolling(0))[0];
        int coins = 100 + SpecDataManager.Instance.GetRewardDataList(first.reward_group_id).Find(reward => reward.item_id == (int)ItemType.Coin)!.reward_count;

        Press(PriceButton());
        Assert.True(Loading.Instance.IsLoading());
        Press(Sheet()[0]);
        Assert.Equal((coins, E_Popup.PopupShopPurchaseOK), (PlayerDataManager.Coin, PopupManager.Instance.GetCurrentPopupType()));

        PopupManager.Instance.GetCurrentPopup()!.OnPopupClose();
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
        Assert.Equal(E_Popup.PopupShop, PopupManager.Instance.GetCurrentPopupType());
    }

    /// <summary>From anywhere: the pass, say, is bought in a popup above the shop.</summary>
    [Fact]
    public void WhatIsSoldOutLeavesTheOpenShop()
    {
        var welcome = SpecDataManager.Instance.GetShopData(InAppID.WarmWelcomeBundle)!;
        LevelNeeds.Shop.OfferCoins(0);
        Assert.True(IsListed(welcome));

        MainThread.Post(static () => ShopStart.Store.Buy(InAppID.WarmWelcomeBundle, "", static () => { }, static () => { }));
        Frames(4);
        Press(Sheet()[0]);
        Assert.False(IsListed(welcome));
    }

    [Fact]
    public void BoostersBoughtBeforeALevelCanBeBroughtAlong()
    {
        var start = PopupGameStart.Open();
        var above = PopupManager.Instance.Open(E_Popup.PopupShopPurchaseFail);
        Frames(60);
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
        sale.OnClickPurchase();
        Frames(60);
        Press(PriceButton());
        Press(Sheet()[0]);
        PopupManager.Instance.GetCurrentPopup()!.OnPopupClose();
        Frames(60);
        Assert.Same(sale, PopupManager.Instance.GetCurrentPopup());
        long owned = PlayerDataManager.GetItemCount(ItemType.PreBoosterHBomb);
        sale.OnClickPurchase();
        Frames(60);
        Assert.Equal((E_Popup.PopupGameStart, owned + 3), (PopupManager.Instance.GetCurrentPopupType(), PlayerDataManager.GetItemCount(ItemType.PreBoosterHBomb)));
        Assert.Equal(PlayerDataManager.Coin.ToString("N0"), Counter());
    }

    [Fact]
    public void AllRowsOfCoinsAreCounted()
    {
        List<SpecReward> rewards = [.. new[] { 30, 12 }.Select(static coins => new SpecReward { item_id = (int)ItemType.Coin, reward_count = coins })];
        PlayerDataManager.GetSaveItems(rewards, EarnedBy.Test, "", "");
        Lobby.HoldCoins(42);
        Assert.Equal("100", Counter());
        Lobby.CreateRewardItem(rewards);
        WaitUntil(static () => Lobby.HasInput && Counter() == "142");
    }

    static bool IsListed(SpecShop product) =>
        PopupManager.Instance.GetCurrentPopup()!.Object.GetAll<Label>().Exists(label => label.IsRunning && label.Text == Texts.Get(product.item_name!));

    static string Counter() => Lobby.GetRewardItemPos(ItemType.Coin)!.GetDown<Label>()!.Text;
}
