using System.Net;
using System.Net.Sockets;
using System.Text;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.Level;
using Velmorra.Lobby;
using Velmorra.Shop;
using Velmorra.Tests.Story;
using Xunit;

namespace Velmorra.Tests.Shop;

/// <summary>What a player does in the shop, by its buttons.</summary>
public sealed class ShopVisitTests : LobbyVisit
{
    readonly TcpListener server = new(IPAddress.Loopback, 0);

    /// <summary>A player with 100 coins, whose game has a connection.</summary>
    public ShopVisitTests()
    {
        server.Start();
        Answer().Forget();
        ReachabilityChecker.Server = Task.FromResult<Uri?>(new($"http://{server.LocalEndpoint}/"));
        ShopStart.Fill();
        Enter(Player(1));
        WaitUntil(static () => IRVManager.Instance.CurrentNetStatus == NetReachabilityStatus.NetVerified);
    }

    public override void Dispose()
    {
        server.Dispose();
        base.Dispose();
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void WhatIsBoughtIsShownAndFliesHome(bool onPage)
    {
        if (onPage) Lobby.OnClickShop();
        else LevelNeeds.Shop.OfferCoins(50);
        Frames(60);
        var first = ShopChoice.Of(isFold: !onPage, 0)[0];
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

    static string Counter() => Lobby.GetRewardItemPos(ItemType.Coin)!.GetDown<Label>()!.Text;

    static Button PriceButton() => (Button)(PopupManager.Instance.GetCurrentPopup()?.Object ?? Scenes.Active)
        .GetAll<StorePriceText>().Find(price => price.Object.IsRunning)!.Object;

    static List<Button> Sheet() => Scenes.Persistent.Children.Last(static thing => thing.Name == "SystemDialog").GetAll<Button>();

    /// <summary>As the event system does it: within a frame.</summary>
    static void Press(Button button)
    {
        MainThread.Post(button.Click);
        Frames(4);
    }

    async Task Answer()
    {
        while (true)
        {
            using var client = await server.AcceptTcpClientAsync();
            await client.GetStream().ReadAtLeastAsync(new byte[4096], 1);
            await client.GetStream().WriteAsync(Encoding.ASCII.GetBytes("HTTP/1.1 404 Not Found\r\nContent-Length: 0\r\n\r\n"));
        }
    }
}
