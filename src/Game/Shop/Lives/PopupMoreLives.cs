using Modules;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.Sound;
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

    /// <summary>The offer below it stays clear of the tabs.</summary>
    const float Lift = 92;

    const float Tallness = 800, Short = 570, HeartY = 196, WaysY = -156, HeartDown = 94, TextsDown = 86, WaysUp = 28;

    static readonly TextStyle good = Look.Headline with { Size = 34 };

    readonly LifeHeart heart = new() { Y = HeartY, Scale = new(0.92f) };
    readonly Label txtLifeTimer = new(Look.Headline with { Size = 36 }) { Y = 22, Width = 480 };
    readonly Label caption = new(Look.Body) { Y = 60, Width = 520 };
    readonly LivesWays ways = new() { Y = WaysY };
    long shown = -1;
    bool wasEmpty, isDone;

    /// <summary>The player has chosen where to go next: no question stands in the way.</summary>
    bool leadsOn;

    static int Price => SpecDataManager.Instance.GetCoinShopData(ShopCoin.Life_Max)?.Price ?? 0;
    static int Cap => PlayerDataManager.SeasonPassMoreLife();

    /// <summary>Also for who has just bought a time without any end of lives.</summary>
    static bool IsFull => PlayerDataManager.Life >= Cap || PlayerDataManager.RemainUnlimitedLifeSecond > 0;

    /// <summary>Also for who came without any and has waited for one. What the team has sent is still to be taken.</summary>
    bool IsDone => IsFull || (wasEmpty && PlayerDataManager.Life > 0 && HomeNeeds.Team.Hearts == 0);

    public override void OnPopupOpen() => AppEventManager.OnPopupOpenCheck();

    public void Init()
    {
        ((Rect)Object).Y = Lift;
        BottomPackContainer.Hang(this, grantsMoves: false, (ItemType.LifeUnlimitedSec, GiftSeconds));
        wasEmpty = !PlayerDataManager.CanPlayLevel();
        leadsOn = false;
        ShowWays();
        heart.Empty();
        Update();
    }

    void ShowWays()
    {
        ways.Show(Price, isDone = IsDone);
        Arrange();
        shown = -1;
    }

    /// <summary>With nothing but the way on, all moves together.</summary>
    void Arrange()
    {
        ((Rect)Object).Height = ways.IsOver ? Short : Tallness;
        (heart.Y, ways.Y) = ways.IsOver ? (HeartY - HeartDown, WaysY + WaysUp) : (HeartY, WaysY);
    }

    /// <summary>A life from the team was taken, which may have been the last one missing.</summary>
    public void CheckNoti()
    {
        if (isDone != IsDone) ShowWays();
        else
        {
            ways.CheckNoti();
            Arrange();
        }
    }

    /// <summary>On its way out it stays as it was: what it sold would show a way on that nobody can take any more.</summary>
    public void Update()
    {
        if (!IsOnTop) return;
        if (isDone != IsDone)
        {
            ShowWays();
            if (isDone) Audio.Play("life_appear_refill");
        }
        long unlimited = PlayerDataManager.RemainUnlimitedLifeSecond;
        // A life whose time is up is there within the second.
        long left = unlimited > 0 ? unlimited : IsFull ? 0 : Math.Max(1, PlayerDataManager.RemainLifeRecoverSecond);
        if (left == shown) return;
        shown = left;
        if (unlimited > 0) heart.ShowUnlimited();
        else heart.Show(PlayerDataManager.Life, Cap);
        caption.Term = unlimited > 0 ? "Lives_Unlimited" : IsFull ? "Lives_AllThere" : isDone ? "Lives_Back" : "Lives_Next";
        txtLifeTimer.Active = unlimited > 0 || !isDone;
        float down = ways.IsOver ? TextsDown : 0;
        (caption.Style, caption.Y) = txtLifeTimer.Active ? (Look.Body, 60 - down) : (good, 28 - down);
        txtLifeTimer.Y = 22 - down;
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
        LeadOn();
        AppEventManager.StartTransaction();
        PlayerDataManager.GetSaveItem(ItemType.Life, Cap - PlayerDataManager.Life, EarnedBy.LifeShop, "PurchaseByCoin", "PopLifeShop");
        PlayerDataManager.ConsumeCoin(price, ConsumeBy.LifeShop, "PopLifeShop", "PopLifeShop");
        AppEventManager.EndTransaction();
        if (!UIManagerLobby.IsLive) return;
        UIManagerLobby.Instance.SetCurrenctText();
        UIManagerLobby.Instance.FlyLife();
    }

    /// <summary>Where friends are found, and asked for lives. A level that was about to start waits.</summary>
    void OnClickTeam()
    {
        PopupManager.Instance.CloseAll();
        UIManagerLobby.Instance.mnScroll.OnClickTab(ScrollManager.Team);
        HomeNeeds.Team.OpenChat();
    }

    /// <summary>At home straight to the level, unless that stands behind the popup already.</summary>
    void OnClickPlay()
    {
        LeadOn();
        if (UIManagerLobby.IsLive && !PopupManager.Instance.IsOpendedPopup()) UIManagerLobby.Instance.OnClickPlay();
    }

    /// <summary>At home the lobby's counter receives the lives: it is seen above the popup.</summary>
    protected override void OnEnable()
    {
        base.OnEnable();
        LiftCounter(isUp: true);
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        LiftCounter(isUp: false);
    }

    static void LiftCounter(bool isUp)
    {
        if (UIManagerLobby.IsLive) UIManagerLobby.Instance.GetCurrenctPos(ItemType.Life, isClose: !isUp);
    }

    void LeadOn()
    {
        leadsOn = true;
        OnPopupClose();
    }

    /// <summary>Who goes without lives can have some for a yes to reminders.</summary>
    protected override void OnPopupClosed()
    {
        if (!leadsOn) PopupNotifications.OpenForLives(PopupNeeds.Lobby.GetNotification, otherwise: null);
    }

    static SceneObject Build()
    {
        var popup = new PopupMoreLives();
        popup.ways.btnBuy.Clicked = popup.OnClickGetLife;
        popup.ways.btnOk.Clicked = popup.OnClickPlay;
        popup.ways.btnTeam.Clicked = popup.OnClickTeam;
        var coins = CoinPanel.Build(null);
        (coins.Anchors, coins.X, coins.Y) = (Anchors.TopLeft, 84, -30);
        return new PopupFrame(popup, PopupFrame.Medium, Tallness)
        {
            HasCross = true,
            Title = { Term = "Popup_MoreLives_Title" },
            Content = { coins, popup.heart, popup.caption, popup.txtLifeTimer, popup.ways },
        };
    }
}
