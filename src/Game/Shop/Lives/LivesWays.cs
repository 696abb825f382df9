using System.Globalization;
using Modules;
using Velmorra.Data;
using Velmorra.Engine.Animation;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using Velmorra.Lobby;

namespace Velmorra.Shop;

/// <summary>
/// Offers lives on two tabs: for coins, or from the player's team. A player who needs no more lives first sees the lives that the team has
/// sent, and then a Play button.
/// </summary>
sealed class LivesWays : Rect
{
    const float Breadth = 500, ListTall = 236, WayY = -54, CaptionY = 54;

    /// <summary>
    /// What is shown. Coins and Team are the contents of the two tabs. Hearts replaces Team while lives from the team are waiting. On
    /// replaces Team with a Play button when the player needs no more lives.
    /// </summary>
    enum Way { Coins, Team, Hearts, On }

    /// <summary>
    /// Seconds before a button appears. Without this delay, a hasty tap could spend coins, and a second tap on the team's last life could
    /// start the level.
    /// </summary>
    const float ButtonDelay = 0.7f;

    public readonly Button btnBuy = new(Look.Green, 290, 96) { Icon = "Icon_Coin", Y = -34 },
        btnTeam = new(Look.Green, 290, 96) { Y = -34 },
        btnOk = new(Look.Green, 290, 96) { Y = -34, Active = false };

    readonly PageTabs toggles;
    readonly Label txtKept = new(Look.Body) { Term = "Lives_Kept", Y = 100, Width = Breadth, Height = 76 };
    readonly Image[] goArrow;

    /// <summary>The panels for Coins, Team and Hearts, in this order. On has only a button.</summary>
    readonly Panel[] pnLiveList;
    readonly Label txtCnt = new(Look.Count with { Size = 24 }) { Anchors = Anchors.Fill };
    readonly Panel goNoti = new(Look.RedBadge, 44, 44) { Anchors = Anchors.TopRight, X = -8, Y = -8, CatchesTouches = false };
    readonly Label txtTeam;
    Way chosen;
    bool isDone;

    public LivesWays() : base(Breadth, 300)
    {
        toggles = new(Breadth, tab => OnClickToggle((Way)tab), "Lives_Coins", "Lobby_Tab_Team") { Y = 108 };
        goArrow = [Arrow(Way.Coins), Arrow(Way.Team)];
        pnLiveList =
        [
            Box(new(Look.Body) { Term = "Lives_Refill" }, btnBuy), Box(txtTeam = new(Look.Body), btnTeam),
            new(Look.Groove, Breadth, ListTall)
            {
                Y = 42 - ListTall / 2, CatchesTouches = false,
                Children = { new Rect { Anchors = Anchors.Fill, Margins = new(16, 6, 16, 8), Children = { HomeNeeds.Team.BuildHearts() } } },
            },
        ];
        goNoti.Children.Add(txtCnt);
        toggles[(int)Way.Team].Children.Add(goNoti);
        foreach (Rect part in (Rect[])[.. pnLiveList, .. goArrow, toggles, txtKept, btnOk]) Children.Add(part);
    }

    static bool IsTeamOpen => PlayerDataManager.Level >= OptionDataManager.Default_Guild_Create_Level;

    /// <param name="price">What it costs in coins to fill up all lives.</param>
    /// <param name="isDone">Whether the player needs no more lives.</param>
    public void Show(int price, bool isDone)
    {
        GameUtils.GetThousandCommaText(btnBuy.Label, price);
        btnBuy.PopIn(0, 0.3f).After(ButtonDelay).Unscaled();
        btnTeam.Label.Term = PlayerDataManager.guild_id == 0 ? "Lives_Join" : "Lives_Ask";
        btnOk.Label.Term = UIManagerLobby.IsLive ? "Popup_GameStart_Play" : "Popup_OK";
        txtTeam.With("level", OptionDataManager.Default_Guild_Create_Level.ToString(CultureInfo.InvariantCulture))
            .Term = IsTeamOpen ? "Lives_Team" : "Lobby_TeamLocked_Desc";
        txtTeam.Y = IsTeamOpen ? CaptionY : 0;
        this.isDone = isDone;
        OnClickToggle(isDone ? Way.Team : Way.Coins);
    }

    void OnClickToggle(Way way)
    {
        chosen = way;
        CheckNoti();
    }

    /// <summary>Updates the tabs and their contents, for example after the player has taken a life from the team.</summary>
    public void CheckNoti()
    {
        int waiting = HomeNeeds.Team.Hearts;
        var shown = chosen == Way.Coins ? Way.Coins : waiting > 0 ? Way.Hearts : isDone ? Way.On : Way.Team;
        goNoti.Active = waiting > 0;
        txtCnt.Text = waiting.ToString(CultureInfo.InvariantCulture);
        toggles.Active = !isDone && (UIManagerLobby.IsLive || waiting > 0);
        toggles.Select((int)chosen);
        // Without the tabs above it, the panel moves up.
        pnLiveList[(int)Way.Coins].Y = toggles.Active ? WayY : WayY + 46;
        txtKept.Active = isDone && waiting > 0;
        txtKept.With("Count", txtCnt.Text);
        if (shown == Way.On && !IsOver) btnOk.PopIn(0, 0.3f).After(ButtonDelay).Unscaled();
        btnOk.Active = shown == Way.On;
        btnTeam.Active = UIManagerLobby.IsLive && IsTeamOpen;
        for (int i = 0; i < goArrow.Length; i++) goArrow[i].Active = i == (int)chosen && toggles.Active;
        for (int i = 0; i < pnLiveList.Length; i++) pnLiveList[i].Active = i == (int)shown;
    }

    /// <summary>Whether only the Play button is left.</summary>
    public bool IsOver => btnOk.Active;

    /// <summary>The arrow that points from a panel up to its tab.</summary>
    Image Arrow(Way way) => new("Bubble_Arrow", 44, 26) { X = toggles[(int)way].X, Y = 51, Rotation = 180, Color = Color.Hex(0xf0d8b0) };

    static Panel Box(Label caption, Button button)
    {
        (caption.Y, caption.Width, caption.Height) = (CaptionY, Breadth - 40, 64);
        return new(Look.Groove, Breadth, 192) { Y = WayY, CatchesTouches = false, Children = { caption, button } };
    }
}
