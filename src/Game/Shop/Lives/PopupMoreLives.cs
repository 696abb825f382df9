using Modules;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.Level;
using Velmorra.Lobby;
using Velmorra.Services;
using Velmorra.UI;

namespace Velmorra.Shop;

/// <summary>When the next life comes, and all of them at once for coins.</summary>
public sealed class PopupMoreLives : Popup, IUpdate
{
    public static readonly Template Template = new(nameof(PopupMoreLives), Build);

    /// <summary>Whoever buys something here plays on at once.</summary>
    const int GiftSeconds = 1800;

    readonly LifeHeart heart = new() { Y = 196, Scale = new(0.92f) };
    readonly Label txtLifeTimer = new(Look.Headline with { Size = 36 }) { Y = 22, Width = 480 };
    readonly Label caption = new(Look.Body) { Y = 60, Width = 520 };
    readonly LivesWays ways = new() { Y = -156 };
    long shown = -1;
    bool isFull;

    static int Price => SpecDataManager.Instance.GetCoinShopData(ShopCoin.Life_Max)?.Price ?? 0;
    static int Cap => PlayerDataManager.SeasonPassMoreLife();

    /// <summary>Also for who has just bought a time without any end of lives.</summary>
    static bool IsFull => PlayerDataManager.Life >= Cap || PlayerDataManager.RemainUnlimitedLifeSecond > 0;

    public override void OnPopupOpen() => AppEventManager.OnPopupOpenCheck();

    public void Init()
    {
        BottomPackContainer.Hang(this, grantsMoves: false, (ItemType.LifeUnlimitedSec, GiftSeconds));
        ShowWays();
        heart.Empty();
        shown = -1;
        Update();
    }

    void ShowWays() => ways.Show(Price, isFull = IsFull);

    /// <summary>A life from the team was taken, which may have been the last one missing.</summary>
    public void CheckNoti()
    {
        if (isFull != IsFull) ShowWays();
        else ways.CheckNoti();
    }

    public void Update()
    {
        if (isFull != IsFull) ShowWays();
        long left = isFull ? 0 : PlayerDataManager.RemainLifeRecoverSecond;
        if (left == shown) return;
        shown = left;
        heart.Show(isFull ? Math.Max(Cap, PlayerDataManager.Life) : PlayerDataManager.Life, Cap);
        caption.Term = isFull ? "Lives_AllThere" : "Lives_Next";
        txtLifeTimer.Active = !isFull;
        GameUtils.SetLocalizedTimeFormat(txtLifeTimer, left);
    }

    /// <summary>With full lives coins would buy nothing.</summary>
    public void OnClickGetLife()
    {
        int price = Price, missing = price - PlayerDataManager.Coin;
        if (IsFull) SimpleAlert.ShowAlert(Object, Texts.Get("Message_Full_Lives"), 0);
        else if (missing > 0) OfferCoins(missing);
        else Refill(price);
    }

    /// <summary>At home on the shop's own page, else on the spot.</summary>
    static void OfferCoins(int missing)
    {
        if (UIManagerLobby.IsLive)
        {
            PopupManager.Instance.DeleteAllPopup();
            UIManagerLobby.Instance.OnClickShop();
        }
        else LevelNeeds.Shop.OfferCoins(missing);
    }

    void Refill(int price)
    {
        OnPopupClose();
        AppEventManager.StartTransaction();
        PlayerDataManager.GetSaveItem(ItemType.Life, Cap - PlayerDataManager.Life, EarnedBy.LifeShop, "PurchaseByCoin", "PopLifeShop");
        PlayerDataManager.ConsumeCoin(price, ConsumeBy.LifeShop, "PopLifeShop", "PopLifeShop");
        AppEventManager.EndTransaction();
        if (!UIManagerLobby.IsLive) return;
        UIManagerLobby.Instance.SetCurrenctText();
        UIManagerLobby.Instance.FlyLife();
    }

    /// <summary>Where friends are found, and asked for lives.</summary>
    void OnClickTeam()
    {
        OnPopupClose();
        UIManagerLobby.Instance.mnScroll.OnClickTab(ScrollManager.Team);
        HomeNeeds.Team.OpenChat();
    }

    static SceneObject Build()
    {
        var popup = new PopupMoreLives();
        popup.ways.btnBuy.Clicked = popup.OnClickGetLife;
        popup.ways.btnOk.Clicked = popup.OnPopupClose;
        popup.ways.btnTeam.Clicked = popup.OnClickTeam;
        var coins = CoinPanel.Build(null);
        (coins.Anchors, coins.X, coins.Y) = (Anchors.TopLeft, 84, -30);
        return new PopupFrame(popup, PopupFrame.Medium, 800)
        {
            HasCross = true,
            Title = { Term = "Popup_MoreLives_Title" },
            Content = { coins, popup.heart, popup.caption, popup.txtLifeTimer, popup.ways },
        };
    }
}
