/*
 * Gives the lobby its access to the league through one object and one start step, both set by
 * Fill. Clicks go on to LeagueVisit, and the popups are opened through PopupManager.
 */
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.Lobby;

namespace Velmorra.Events;

/// <summary>What the lobby shows of the league: its button, its ballroom, invitations and results.</summary>
sealed class LeagueAtHome : ILobbyLeague
{
    public static void Fill()
    {
        HomeNeeds.League = new LeagueAtHome();
        // Null skips the step. A player flagged as entered on login isn't invited, even while the
        // entry itself is still to come from the server.
        HomeSteps.LeagueStart = static () =>
            PlayerDataManager.IsLeagueEnterable() && !PlayerDataManager.IsLeagueEnter() && !PlayerDataManager.isLeagueEnteredOnLogin ? Invite() : null;
    }

    public Rect BuildButton() => new ButtonLeague();
    public Rect BuildBallroom() => new Ballroom();

    public void Visit() => LeagueVisit.OnClick();

    public void Announce(string term, Action then) =>
        ((PopupLeagueStart)PopupManager.Instance.Open(E_Popup.PopupLeagueStart, then)).SetNoticeDesc(Texts.Get(term));

    static IEnumerator<Wait> Invite()
    {
        HomeNeeds.League.Announce("Popup_League_Start_Desc3", LeagueVisit.OnClick);
        // Also waits for a popup that LeagueVisit opens after the notice.
        yield return Wait.Until(static () => !PopupManager.Instance.IsOpendedPopup());
    }

    public void ShowResult(List<RankInfo> ranking) => ((PopupLeagueRank)PopupManager.Instance.Open(E_Popup.PopupLeagueRank)).Init(ranking);
}
