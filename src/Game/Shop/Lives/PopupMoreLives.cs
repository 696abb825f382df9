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

/// <summary>Tells when the next life comes. The player can fill up all lives with coins, or get some from the team.</summary>
public sealed class PopupMoreLives : Popup, IUpdate
{
    public static readonly Template Template = new(nameof(PopupMoreLives), Build);

    /// <summary>
    /// How long lives are unlimited after the player has bought the offer below this popup, in seconds. The player can then play at once.
    /// </summary>
    const int GiftSeconds = 1800;

    /// <summary>How far up the popup moves, so that the offer below it doesn't cover the lobby's tabs.</summary>
    const float Lift = 92;

    const float Tallness = 800, Short = 570, HeartY = 196, WaysY = -156, HeartDown = 94, TextsDown = 86, WaysUp = 28;

    static readonly TextStyle good = Look.Headline with { Size = 34 };

    readonly LifeHeart heart = new() { Y = HeartY, Scale = new(0.92f) };
    readonly Label txtLifeTimer = new(Look.Headline with { Size = 36 }) { Y = 22, Width = 480 };
    readonly Label caption = new(Look.Body) { Y = 60, Width = 520 };
    readonly LivesWays ways = new() { Y = WaysY };
    long shown = -1;
    bool wasEmpty, isDone;

    /// <summary>
    /// Whether the player has filled up all lives or pressed Play. Otherwise the game may ask about reminders when the popup has closed.
    /// </summary>
    bool leadsOn;

    static int Price => SpecDataManager.Instance.GetCoinShopData(ShopCoin.Life_Max)?.Price ?? 0;
    static int Cap => PlayerDataManager.SeasonPassMoreLife();

    /// <summary>Whether no life is missing, or lives are unlimited for now.</summary>
    static bool IsFull => PlayerDataManager.Life >= Cap || PlayerDataManager.RemainUnlimitedLifeSecond > 0;

    /// <summary>
    /// Whether the player needs no more lives. True if no life is missing. For a player who came without any, a single life is enough once
    /// the team's lives are taken.
    /// </summary>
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

    /// <summary>Makes the popup smaller when only the Play button is left.</summary>
    void Arrange()
    {
        ((Rect)Object).Height = ways.IsOver ? Short : Tallness;
        (heart.Y, ways.Y) = ways.IsOver ? (HeartY - HeartDown, WaysY + WaysUp) : (HeartY, WaysY);
    }

    /// <summary>Updates the popup after the player has taken a life from the team.</summary>
    public void CheckNoti()
    {
        if (isDone != IsDone) ShowWays();
        else
        {
            ways.CheckNoti();
            Arrange();
        }
    }

    /// <summary>
    /// Shows the lives and the time until the next one. Does nothing while the popup closes. Otherwise a Play button would still appear
    /// after a purchase.
    /// </summary>
    public void Update()
    {
        if (!IsOnTop) return;
        if (isDone != IsDone)
        {
            ShowWays();
            if (isDone) Audio.Play("life_appear_refill");
        }
        long unlimited = PlayerDataManager.RemainUnlimitedLifeSecond;
        // At least one second, because a life can arrive a moment after its time is up.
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

    /// <summary>Fills up missing lives for coins. A player who has too few coins is offered some instead.</summary>
    public void OnClickGetLife()
    {
        int price = Price, missing = price - PlayerDataManager.Coin;
        if (IsFull) SimpleAlert.ShowAlert(Object, Texts.Get("Message_Full_Lives"), 0);
        else if (missing > 0) OfferCoins(missing);
        else Refill(price);
    }

    /// <summary>Offers coins to a player who has too few. In the lobby this opens the shop's page, in a level a popup.</summary>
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

    /// <summary>Closes all popups and opens the team's page, where the player can join a team or ask for lives.</summary>
    void OnClickTeam()
    {
        PopupManager.Instance.CloseAll();
        UIManagerLobby.Instance.mnScroll.OnClickTab(ScrollManager.Team);
        HomeNeeds.Team.OpenChat();
    }

    /// <summary>
    /// Closes the popup. In the lobby, the popup of the next level then opens, unless it is already open behind this one.
    /// </summary>
    void OnClickPlay()
    {
        LeadOn();
        if (UIManagerLobby.IsLive && !PopupManager.Instance.IsOpendedPopup()) UIManagerLobby.Instance.OnClickPlay();
    }

    /// <summary>In the lobby, shows the counter of lives above the popup, because bought lives fly there.</summary>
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

    /// <summary>
    /// Asks whether the player wants reminders, at most once a day until they agree. A yes brings unlimited lives for a while. Doesn't ask
    /// a player who has filled up all lives or pressed Play.
    /// </summary>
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
