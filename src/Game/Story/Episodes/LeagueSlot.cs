/*
 * Builds a card with the league's emblem beside a go button and a padlock that share one spot.
 * Refresh shows exactly one of those two and colours the emblem to match. The go button leads to
 * the lobby's home tab, while a tap on the padlock only shakes it.
 */
using Velmorra.Data;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using Velmorra.Lobby;
using Velmorra.UI;

namespace Velmorra.Story;

/// <summary>The league's card, which comes after those of all episodes.</summary>
sealed class LeagueSlot : Panel, ILeagueLook
{
    readonly Image emblem = new("Emblem_League") { Scale = new(1.7f) };
    readonly Button goLeague, imgLock;

    public LeagueSlot() : base(Look.Frame, 640, 390)
    {
        Name = "League";
        CatchesTouches = false;
        var padlock = new LockPicture(130);
        imgLock = new(null, 200, 200) { Children = { padlock }, Clicked = padlock.Shake };
        goLeague = new(Look.Green, 210, 92) { Name = "Go", Label = { Term = "Popup_League_Start_Button" }, Clicked = static () => UIManagerLobby.Instance.mnScroll.OnClickTab(ScrollManager.Home) };
        Children.Add(new Label(Look.Headline with { Size = 36 }) { Term = "Popup_LeagueRank_Title", Anchors = Anchors.Top, Y = -44, Width = 540, Height = 52 });
        Children.Add(new Panel(Look.Cream, RoomPicture.WholeWidth + 20, 262) { X = -118, Y = -20, CatchesTouches = false, Children = { emblem } });
        // Both children stand in the middle of the same area, so one of them has to be hidden.
        Children.Add(new Rect(230, 200) { X = 172, Y = -20, Children = { goLeague, imgLock } });
    }

    /// <summary>Unlocks the card while a league runs, for a player who has won every level and finished every room.</summary>
    public void Refresh(bool isInLeague)
    {
        // The answer comes from PlayerDataManager alone; the argument has no influence on it.
        goLeague.Active = PlayerDataManager.IsLeagueEnterable();
        imgLock.Active = !goLeague.Active;
        (emblem.Effect, emblem.EffectAmount) = (imgLock.Active ? Effect.Grey : Effect.None, 1);
    }
}
