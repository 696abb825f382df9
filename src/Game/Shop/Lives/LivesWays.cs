using System.Globalization;
using Modules;
using Velmorra.Data;
using Velmorra.Engine.Animation;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using Velmorra.Lobby;

namespace Velmorra.Shop;

/// <summary>
/// Two ways to more lives, of which one is open: coins, and the player's team with the lives that it has sent. A player who needs
/// none is only shown what the team has sent, or the way on.
/// </summary>
sealed class LivesWays : Rect
{
    const float Breadth = 500, ListTall = 236, WayY = -54, CaptionY = 54;
    const int Coins = 0, Team = 1, Hearts = 2;

    /// <summary>Who taps without looking, where "Play" usually is, shall not spend coins. Nor is a second tap on the team's last life one on "Play".</summary>
    const float Unhurried = 0.7f;

    public readonly Button btnBuy = new(Look.Green, 290, 96) { Icon = "Icon_Coin", Y = -34 }, btnTeam = new(Look.Green, 290, 96) { Y = -34 }, btnOk = new(Look.Green, 290, 96) { Y = -34, Active = false };

    readonly PageTabs toggles;
    readonly Label txtKept = new(Look.Body) { Term = "Lives_Kept", Y = 100, Width = Breadth, Height = 76 };
    readonly Image[] goArrow;

    /// <summary>The team has two: with lives to be taken it is a list.</summary>
    readonly Panel[] pnLiveList;
    readonly Label txtCnt = new(Look.Count with { Size = 24 }) { Anchors = Anchors.Fill };
    readonly Panel goNoti = new(Look.RedBadge, 44, 44) { Anchors = Anchors.TopRight, X = -8, Y = -8, CatchesTouches = false };
    readonly Label txtTeam;
    int shown;
    bool isDone;

    public LivesWays() : base(Breadth, 300)
    {
        toggles = new(Breadth, OnClickToggle, "Lives_Coins", "Lobby_Tab_Team") { Y = 108 };
        goArrow = [Arrow(Coins), Arrow(Team)];
        pnLiveList =
        [
            Way(new(Look.Body) { Term = "Lives_Refill" }, btnBuy), Way(txtTeam = new(Look.Body), btnTeam),
            new(Look.Groove, Breadth, ListTall) { Y = 42 - ListTall / 2, CatchesTouches = false, Children = { new Rect { Anchors = Anchors.Fill, Margins = new(16, 6, 16, 8), Children = { HomeNeeds.Team.BuildHearts() } } } },
        ];
        goNoti.Children.Add(txtCnt);
        toggles[Team].Children.Add(goNoti);
        foreach (Rect part in (Rect[])[.. pnLiveList, .. goArrow, toggles, txtKept, btnOk]) Children.Add(part);
    }

    static bool IsTeamOpen => PlayerDataManager.Level >= OptionDataManager.Default_Guild_Create_Level;

    /// <param name="price">Of all lives at once.</param>
    /// <param name="isDone">The player needs no more lives.</param>
    public void Show(int price, bool isDone)
    {
        GameUtils.GetThousandCommaText(btnBuy.Label, price);
        btnBuy.PopIn(0, 0.3f).After(Unhurried).Unscaled();
        btnTeam.Label.Term = PlayerDataManager.guild_id == 0 ? "Lives_Join" : "Lives_Ask";
        btnOk.Label.Term = UIManagerLobby.IsLive ? "Popup_GameStart_Play" : "Popup_OK";
        txtTeam.With("level", OptionDataManager.Default_Guild_Create_Level.ToString(CultureInfo.InvariantCulture)).Term = IsTeamOpen ? "Lives_Team" : "Lobby_TeamLocked_Desc";
        txtTeam.Y = IsTeamOpen ? CaptionY : 0;
        this.isDone = isDone;
        OnClickToggle(isDone ? Team : Coins);
    }

    void OnClickToggle(int idx)
    {
        shown = idx;
        CheckNoti();
    }

    /// <summary>Also when one was taken: there may be none left.</summary>
    public void CheckNoti()
    {
        int waiting = HomeNeeds.Team.Hearts;
        bool hasHearts = waiting > 0;
        goNoti.Active = hasHearts;
        txtCnt.Text = waiting.ToString(CultureInfo.InvariantCulture);
        toggles.Active = !isDone && (UIManagerLobby.IsLive || hasHearts);
        // Alone it moves up to what is written above.
        pnLiveList[Coins].Y = toggles.Active ? WayY : WayY + 46;
        toggles.Select(shown);
        txtKept.Active = isDone && hasHearts;
        txtKept.With("Count", txtCnt.Text);
        bool isOver = isDone && !hasHearts;
        if (isOver && !btnOk.Active) btnOk.PopIn(0, 0.3f).After(Unhurried).Unscaled();
        btnOk.Active = isOver;
        btnTeam.Active = UIManagerLobby.IsLive && IsTeamOpen;
        int list = shown == Team && hasHearts ? Hearts : shown;
        for (int i = 0; i < goArrow.Length; i++) goArrow[i].Active = i == shown && toggles.Active;
        for (int i = 0; i < pnLiveList.Length; i++) pnLiveList[i].Active = i == list && !btnOk.Active;
    }

    /// <summary>Nothing is left but the way on.</summary>
    public bool IsOver => btnOk.Active;

    /// <summary>Out of the panel, up to its tab.</summary>
    Image Arrow(int idx) => new("Bubble_Arrow", 44, 26) { X = toggles[idx].X, Y = 51, Rotation = 180, Color = Color.Hex(0xf0d8b0) };

    static Panel Way(Label caption, Button button)
    {
        (caption.Y, caption.Width, caption.Height) = (CaptionY, Breadth - 40, 64);
        return new(Look.Groove, Breadth, 192) { Y = WayY, CatchesTouches = false, Children = { caption, button } };
    }
}
