/*
 * Lays out the start popup once in the constructor and fills it in InitGameStartData, which serves
 * both the lobby and the popup after a lost level. The state of the winning streak is settled
 * first there, because the info button, the goals, the video offer and the lessons all depend on
 * whether pobbleGiftUI is active. The toggles hold the player's choice of boosters until StartGame
 * reads them. The other parts of the class handle the taps on the buttons wired here and the
 * lessons.
 */
using Module_3Match;
using Velmorra.Data;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.Net;

namespace Velmorra.Level;

/// <summary>What the start popup shows, in the look of the level's difficulty.</summary>
public sealed partial class GameStartPanel : Panel
{
    public const float Breadth = PopupFrame.Wide, Tallness = 750;

    /// <summary>From this level on, a video for a booster is offered after a loss.</summary>
    const int FirstWithVideo = 6;

    const float ButtonY = -258, ButtonHeight = 110;

    readonly PopupGameStart popup;
    readonly Label levelLocal;
    readonly MissionPanel missionPanel = new() { Y = 148 };
    /// <summary>
    /// Lies at the same place as missionPanel, so ShowGoals must never activate both.
    /// </summary>
    readonly MissionClearPanel missionFailPanel = new() { Y = 148 };
    readonly ContinuousGiftUI pobbleGiftUI = new() { X = -44, Y = 160 };
    readonly Button pobbleGiftBtn;
    readonly Label caption = new(Look.Headline with { Size = 28 }) { Y = 248 };
    readonly Label boosterCaption = new(Look.Headline with { Size = 28 }) { Y = 123, Width = 580, Height = 40 };
    readonly Rect imgPnPreBooset;
    readonly Button startBtn, btnStartWithAd, btnHome;
    readonly LivesLeft lives = new();

    /// <summary>
    /// StartGame brings along the boosters whose toggles are on. The middle toggle keeps the
    /// default X, between -176 and 176.
    /// </summary>
    readonly ItemToggle[] preboosterToggles =
    [
        new(ItemType.PreBoosterHBomb, ShopCoin.PreBooster_Rocket_3) { X = -176 },
        new(ItemType.PreBoosterSimpleBomb, ShopCoin.PreBooster_Bomb_3),
        new(ItemType.PreBoosterRainbow, ShopCoin.PreBooster_DiscoBall_3) { X = 176 },
    ];

    public GameStartPanel(PopupGameStart popup, StartLook look) : base(look.Frame, Breadth, Tallness)
    {
        this.popup = popup;
        SeenBeyond = PopupFrame.SeenBeside;
        // Field initializers can't see the constructor's parameter, so the toggles get the popup
        // here. They need it when the player taps a locked booster.
        foreach (var toggle in preboosterToggles) toggle.popup = popup;
        Children.Add(caption);
        Children.Add(missionPanel);
        Children.Add(missionFailPanel);
        Children.Add(pobbleGiftUI);
        Children.Add(pobbleGiftBtn = new InfoButton(OnPobbleInfoOpen) { X = 214, Y = 152 });
        Children.Add(imgPnPreBooset = new Panel(Look.Groove, 584, 190)
        {
            Y = -74, CatchesTouches = false,
            Children = { boosterCaption, preboosterToggles },
        });
        Children.Add(startBtn = new(Look.Green, 330, ButtonHeight) { Y = ButtonY, Clicked = OnClickGameStart, Children = { lives.Heart } });
        Children.Add(btnStartWithAd = new(Look.Blue, 190, ButtonHeight)
        {
            Icon = "Icon_Video", Label = { Term = "Popup_VIPPass_Free" }, X = -77, Y = ButtonY, Clicked = OnClickGameStartWithAd,
            Children = { new Image("Box1", 68, 68) { X = 72, Y = 58, CatchesTouches = false } },
        });
        Children.Add(btnHome = new(Look.Orange, 104, ButtonHeight) { Name = "Home", Icon = "Tab_Home", Y = ButtonY, Clicked = popup.OnPopupClose });
        var ribbon = new TitleRibbon(look.Ribbon, Breadth - 190) { Anchors = Anchors.Top, Y = -8, CatchesTouches = false };
        levelLocal = ribbon.Title;
        Children.Add(ribbon);
        if (look.Emblem != "") Children.Add(new Image(look.Emblem, 150, 128) { Anchors = Anchors.Top, Y = 92, KeepsAspect = true });
        if (look.Badge != "") Children.Add(new Panel(look.Ribbon, 230, 44)
        {
            Anchors = Anchors.Top, Y = -66, CatchesTouches = false, Children = { new Label(look.Ribbon.Text with { Size = 24 }) { Term = look.Badge, Y = 2 } },
        });
        Children.Add(new CrossButton(popup.OnPopupClose));
        MakeLessons();
    }

    /// <summary>
    /// The number only sets the title and the limit for the video. The goals come from the current
    /// map data or the running game, so the caller must pass the number that matches them.
    /// </summary>
    public void InitGameStartData(int gid)
    {
        bool isLobby = SceneControlManager.IsIn(E_SCENE.Lobby), isLevel = SceneControlManager.IsIn(E_SCENE.Game);
        levelLocal.ShowLevel(gid, PlayerDataManager.IsLeagueEnter());
        startBtn.Label.Term = isLevel ? "Level_Again" : "Popup_GameStart_Play";

        // Outside a running shop test the result of a loss is shown; during the test, the test
        // decides.
        bool showFail = !ABTest.ShopTest.IsABTestRunning() || ABTest.ShopTest.NeedToShowFailInfo();
        // The lobby leaves the streak's visibility to UpdateState. Elsewhere the streak gives way
        // to the result of the loss, unless the test suppresses that result.
        if (!isLobby && showFail) pobbleGiftUI.Active = false;
        else pobbleGiftUI.UpdateState();
        pobbleGiftBtn.Active = pobbleGiftUI.Active;
        ShowGoals(isLevel && showFail);
        // The video needs a lost level, no streak on show, a level number of at least 6, and no
        // blocking timer from the continue popup. It is thus never offered without the home
        // button, which PlaceButtons relies on.
        PlaceButtons(isLevel, withVideo: isLevel && showFail && !pobbleGiftUI.Active && gid >= FirstWithVideo && PlayerDataManager.IsAdWatchableInFail
            && !LocalUserDataManager.IsTimerRunning(PopupGameContinue.CONTINUE_REWARD_AD_BLOCK_TIMER));
        foreach (var toggle in preboosterToggles) toggle.Begin();
        boosterCaption.Term = preboosterToggles.Any(toggle => toggle.IsOpen) ? "Popup_GameStart_Boosters" : "Popup_GameStart_BoostersSoon";
        // Comes last, since the gift lesson is shown only if the streak has turned out to be
        // active.
        BeginLessons();
    }

    /// <summary>
    /// Shows the goals of the level, or after a loss which of them were reached. Where the popup shows the winning streak, that takes their
    /// place.
    /// </summary>
    void ShowGoals(bool afterLoss)
    {
        missionFailPanel.Active = !pobbleGiftUI.Active && afterLoss;
        missionPanel.Active = !pobbleGiftUI.Active && !afterLoss;
        // A near miss gets its own caption. With 30 pieces asked for, up to 6 may be missing; with
        // 4, the limit is still 1.
        caption.Term = pobbleGiftUI.Active ? "Popup_GameStart_Gift"
            : !afterLoss ? "Popup_GameStart_Goals"
            : IsNearMiss() ? "Popup_GameStart_Missed" : "Popup_GameStart_Left";
        // After a loss the goals are read from the game that is still live, with what is left of
        // them. Before a level they are made from its map data, and without such data the list is
        // empty.
        if (missionFailPanel.Active) missionFailPanel.InitMissionUI(Module_3Match.InGameManager.Instance.missions);
        else if (missionPanel.Active) missionPanel.InitMissionUI(SpecDataManager.Instance.GetMapData()?.ConvertToData().MakeMissions() ?? []);
    }

    /// <summary>Whether the lost level was almost won: no moves were left, and at most one piece was missing, or a fifth of all.</summary>
    static bool IsNearMiss() => InGameManager.IsLive && InGameManager.Instance.move.Count <= 0
        && InGameManager.Instance.missions.Sum(goal => goal.count) <= Math.Max(1, InGameManager.Instance.missions.Sum(goal => goal.Asked) / 5);

    /// <summary>
    /// Places the buttons in a row. In a level the first one leads back to the lobby, and another may offer a video for a booster.
    /// </summary>
    void PlaceButtons(bool withHome, bool withVideo)
    {
        (btnHome.Active, btnStartWithAd.Active) = (withHome, withVideo);
        // Set before the heart is placed, because the heart's X follows from this width: 151 for
        // 330, and 115 for 258.
        startBtn.Width = withVideo ? 258 : 330;
        // The X values keep the row centred with gaps of 16. With the video, home spans -292 to
        // -188, the video -172 to 18 and start 34 to 292. With home alone the row runs from -225
        // to 225. A changed width needs new positions.
        startBtn.X = withVideo ? 163 : withHome ? 60 : 0;
        btnHome.X = withVideo ? -240 : -173;
        (lives.Heart.Active, lives.Heart.X, lives.Heart.Y) = (withHome, startBtn.Width / 2 - 14, 60);
        lives.Refresh();
    }
}
