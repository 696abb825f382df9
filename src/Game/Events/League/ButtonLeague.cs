using Modules;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using Velmorra.Lobby;
using Velmorra.UI;

namespace Velmorra.Events;

/// <summary>The way into the league; for who is in it, the player's rank and how long it still lasts.</summary>
public sealed class ButtonLeague : Button, IEventButton, ILeagueLook
{
    const float Side = 136;

    readonly Label txtRank = new(Look.Count with { Size = 25 }) { Y = -16, Width = 124, Height = 34 };
    readonly Label txtTime = new(Look.Count with { Size = 21 }) { Y = -44, Width = 124, Height = 28 };
    readonly Rect objEnter, objRank;
    readonly ClimbingRank rank;

    public ButtonLeague() : base(Look.Gold, Side, Side)
    {
        Name = "League";
        rank = new(txtRank, static place => string.Create(Texts.Culture, $"{Texts.Get("League_Lobby_Button_Rank")} {place}"));
        Children.Add(new Image("Icon_Tiara", 74, 74) { Y = 30 });
        Children.Add(objEnter = new() { Children = { new Label(Look.Count with { Size = 26 }) { Term = "League_Lobby_Button_Enter", Y = -34, Width = 124, Height = 40 } } });
        Children.Add(objRank = new() { Children = { txtRank, txtTime } });
        Components.Add(new EverySecond(Tick) { Started = Begin });
        Clicked = LeagueVisit.OnClick;
    }

    GameEndInfo.EventType IEventButton.Takes => GameEndInfo.EventType.League;

    /// <summary>The record has the tiaras already.</summary>
    void IEventButton.Count(int coming) => rank.Climb();

    static UIManagerLobby Lobby => UIManagerLobby.Instance;

    void Begin()
    {
        LeagueVisit.AskForEntry();
        if (PlayerDataManager.IsLeagueEnterable()) Lobby.GetReady(Prefetch);
    }

    /// <summary>What a tap opens.</summary>
    public static IEnumerator<Wait> Prefetch()
    {
        _ = PopupLeagueEnter.Template.Prototype;
        yield return Wait.NextFrame;
        for (var ranking = EventRankPopup.Prefetch(PopupLeagueRank.Template, LeagueRankingSlot.Template); ranking.MoveNext();) yield return ranking.Current;
    }

    public void Refresh(bool isInLeague)
    {
        (objEnter.Active, objRank.Active) = (!isInLeague, isInLeague);
        if (!isInLeague) return;
        var entry = PlayerDataManager.leagueEventData!;
        rank.Show(entry.group_id, entry.rank);
        Tick();
    }

    /// <summary>A league may end in an open lobby.</summary>
    void Tick()
    {
        if (!objRank.Active) return;
        double left = MNTimer.GetLeagueTimer();
        GameUtils.SetLocalizedTimeFormat(txtTime, (long)left);
        if (left > 0) return;
        Lobby.RefreshLeague();
        Lobby.CheckAnyLeagueReward();
    }
}
