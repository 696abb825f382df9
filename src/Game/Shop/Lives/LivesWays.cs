using System.Globalization;
using Velmorra.Data;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using Velmorra.Lobby;

namespace Velmorra.Shop;

/// <summary>Two ways to more lives, of which one is open: coins and, at home, the player's team.</summary>
sealed class LivesWays : Rect
{
    const float Breadth = 500, Across = 118;

    public readonly Button btnBuy = new(Look.Green, 290, 96) { Icon = "Icon_Coin", Y = -34 }, btnTeam = new(Look.Green, 290, 96) { Y = -34 };

    readonly Button[] toggles;
    readonly Image[] goArrow;
    readonly Panel[] pnLiveList;

    public LivesWays() : base(Breadth, 300)
    {
        toggles = [Toggle(0, "Icon_Coin"), Toggle(1, "Tab_Team")];
        goArrow = [Arrow(0), Arrow(1)];
        pnLiveList = [Way("Lives_Refill", btnBuy), Way("Lives_Team", btnTeam)];
        foreach (Rect part in (Rect[])[.. pnLiveList, .. goArrow, .. toggles]) Children.Add(part);
    }

    public void Show(int price)
    {
        btnBuy.Label.Text = price.ToString("N0", CultureInfo.CurrentCulture);
        btnTeam.Label.Term = PlayerDataManager.guild_id == 0 ? "Lives_Join" : "Lives_Ask";
        foreach (var toggle in toggles) toggle.Active = UIManagerLobby.IsLive;
        OnClickToggle(0);
    }

    void OnClickToggle(int idx)
    {
        for (int i = 0; i < toggles.Length; i++)
        {
            toggles[i].Skin = i == idx ? Look.Gold : Look.Blue;
            pnLiveList[i].Active = i == idx;
            goArrow[i].Active = i == idx && UIManagerLobby.IsLive;
        }
    }

    Button Toggle(int idx, string icon) => new(Look.Blue, 210, 84) { Icon = icon, X = Side(idx), Y = 108, Clicked = () => OnClickToggle(idx) };

    static Image Arrow(int idx) => new("Bubble_Arrow", 44, 26) { X = Side(idx), Y = 54 };

    static float Side(int idx) => idx == 0 ? -Across : Across;

    static Panel Way(string term, Button button) => new(Look.Groove, Breadth, 192)
    {
        Y = -54, CatchesTouches = false,
        Children = { new Label(Look.Body) { Term = term, Y = 54, Width = Breadth - 40, Height = 64 }, button },
    };
}
