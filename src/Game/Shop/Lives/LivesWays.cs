using System.Globalization;
using Modules;
using Velmorra.Data;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using Velmorra.Lobby;

namespace Velmorra.Shop;

/// <summary>
/// Two ways to more lives, of which one is open: coins, and the player's team with the lives that it has sent. A player who has
/// them all is only shown what the team has sent, or the way out.
/// </summary>
sealed class LivesWays : Rect
{
    const float Breadth = 500, ListTall = 236;
    const int Coins = 0, Team = 1, Hearts = 2;

    public readonly Button btnBuy = new(Look.Green, 290, 96) { Icon = "Icon_Coin", Y = -34 }, btnTeam = new(Look.Green, 290, 96) { Y = -34 }, btnOk = new(Look.Green, 290, 96) { Label = { Term = "Popup_OK" }, Y = -34 };

    readonly PageTabs toggles;
    readonly Label txtKept = new(Look.Body) { Term = "Lives_Kept", Y = 100, Width = Breadth, Height = 76 };
    readonly Image[] goArrow;

    /// <summary>The team has two: with lives to be taken it is a list.</summary>
    readonly Panel[] pnLiveList;
    readonly Label txtCnt = new(Look.Count with { Size = 24 }) { Anchors = Anchors.Fill };
    readonly Panel goNoti = new(Look.RedBadge, 44, 44) { Anchors = Anchors.TopRight, X = -8, Y = -8, CatchesTouches = false };
    int shown;
    bool isFull;

    public LivesWays() : base(Breadth, 300)
    {
        toggles = new(Breadth, OnClickToggle, "Lives_Coins", "Lobby_Tab_Team") { Y = 108 };
        goArrow = [Arrow(Coins), Arrow(Team)];
        pnLiveList =
        [
            Way("Lives_Refill", btnBuy), Way("Lives_Team", btnTeam),
            new(Look.Groove, Breadth, ListTall) { Y = 42 - ListTall / 2, CatchesTouches = false, Children = { new Rect { Anchors = Anchors.Fill, Margins = new(16, 6, 16, 8), Children = { HomeNeeds.Team.BuildHearts() } } } },
        ];
        goNoti.Children.Add(txtCnt);
        toggles[Team].Children.Add(goNoti);
        foreach (Rect part in (Rect[])[.. pnLiveList, .. goArrow, toggles, txtKept, btnOk]) Children.Add(part);
    }

    /// <param name="price">Of all lives at once.</param>
    /// <param name="isFull">More lives would be lost.</param>
    public void Show(int price, bool isFull)
    {
        GameUtils.GetThousandCommaText(btnBuy.Label, price);
        btnTeam.Label.Term = PlayerDataManager.guild_id == 0 ? "Lives_Join" : "Lives_Ask";
        this.isFull = isFull;
        OnClickToggle(isFull ? Team : Coins);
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
        toggles.Active = !isFull && (UIManagerLobby.IsLive || hasHearts);
        toggles.Select(shown);
        txtKept.Active = isFull && hasHearts;
        btnOk.Active = isFull && !hasHearts;
        btnTeam.Active = UIManagerLobby.IsLive;
        int list = shown == Team && hasHearts ? Hearts : shown;
        for (int i = 0; i < goArrow.Length; i++) goArrow[i].Active = i == shown && toggles.Active;
        for (int i = 0; i < pnLiveList.Length; i++) pnLiveList[i].Active = i == list && !btnOk.Active;
    }

    Image Arrow(int idx) => new("Bubble_Arrow", 44, 26) { X = toggles[idx].X, Y = 54 };

    static Panel Way(string term, Button button) => new(Look.Groove, Breadth, 192)
    {
        Y = -54, CatchesTouches = false,
        Children = { new Label(Look.Body) { Term = term, Y = 54, Width = Breadth - 40, Height = 64 }, button },
    };
}
