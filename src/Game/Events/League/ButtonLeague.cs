using Modules;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using Velmorra.Lobby;
using Velmorra.UI;

namespace Velmorra.Events;

/// <summary>The lobby's button for the league. Players in the league see their rank and the time that is left.</summary>
public sealed class ButtonLeague : Button, IEventButton, ILeagueLook
{
    const float Side = 124;

    readonly Label txtRank = new(Look.Headline with { Size = 23, Wrap = false }) { Y = -13, Width = 112, Height = 34 };
    readonly Label txtTime = new(Look.Headline with { Size = 20, Wrap = false }) { Y = -36, Width = 112, Height = 28 };
    readonly Rect objEnter, objRank;
    readonly ObjectByLeague inLeague;
    readonly ClimbingRank rank;

    public ButtonLeague() : base(Look.Pale, Side, Side)
    {
        Name = "League";
        rank = new(txtRank, static place => string.Create(Texts.Culture, $"{Texts.Get("League_Lobby_Button_Rank")} {place}"));
        Children.Add(new Image("Icon_Tiara", 68, 68) { Y = 28 });
        Children.Add(objEnter = new()
        {
            Children = { new Label(Look.Headline with { Size = 25 }) { Term = "League_Lobby_Button_Enter", Y = -26, Width = 112, Height = 40 } },
        });
        Children.Add(objRank = new() { Children = { txtRank, txtTime } });
        Components.Add(inLeague = new(objRank));
        Components.Add(new EverySecond(Tick) { Started = Begin });
        Clicked = LeagueVisit.OnClick;
    }

    GameEndInfo.EventType IEventButton.Takes => GameEndInfo.EventType.League;

    /// <summary>Changes the displayed rank to the new one, number by number. Called when won tiaras arrive at the button.</summary>
    void IEventButton.Count(int coming) => rank.Climb();

    static UIManagerLobby Lobby => UIManagerLobby.Instance;

    void Begin()
    {
        LeagueVisit.AskForEntry();
        if (PlayerDataManager.IsLeagueEnterable()) Lobby.GetReady(Prefetch);
    }

    /// <summary>Prepares the popups that the button opens.</summary>
    public static IEnumerator<Wait> Prefetch()
    {
        _ = PopupLeagueEnter.Template.Prototype;
        yield return Wait.NextFrame;
        for (var ranking = EventRankPopup.Prefetch(PopupLeagueRank.Template, LeagueRankingSlot.Template); ranking.MoveNext();) yield return ranking.Current;
    }

    public void Refresh(bool isInLeague)
    {
        inLeague.SetActive(isInLeague);
        objEnter.Active = !isInLeague;
        if (!isInLeague) return;
        var entry = PlayerDataManager.leagueEventData!;
        rank.Show(entry.group_id, entry.rank);
        Tick();
    }

    /// <summary>
    /// Shows the time that is left, and updates the lobby when the league ends. It runs also while the button is out of view.
    /// </summary>
    void Tick()
    {
        if (objEnter.Active) return;
        double left = MNTimer.GetLeagueTimer();
        GameUtils.SetLocalizedTimeFormat(txtTime, (long)left);
        if (left > 0) return;
        Lobby.RefreshLeague();
        Lobby.CheckAnyLeagueReward();
    }
}
