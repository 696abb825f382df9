/*
 * Shows a league ranking in one of two modes, chosen by the Init overload, and reports it to the
 * analytics. The mode decides what closing does: a finished ranking claims the prize if an ended
 * league is stored, a running one just closes.
 */
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Services;
using Velmorra.UI;

namespace Velmorra.Events;

/// <summary>The ranking of the player's group in the running league, or the final ranking of a league that is over.</summary>
public sealed partial class PopupLeagueRank : EventRankPopup
{
    public static readonly Template Template = new(nameof(PopupLeagueRank), static () => new PopupLeagueRank().Build());

    PopupLeagueRank() : base(RankLook.League, new LeagueRankingSlot(), LeagueRankingSlot.Template) { }

    protected override double TimeLeft => MNTimer.GetLeagueTimer();

    public void Init(ResponsePacket_GetLeagueRank reply)
    {
        Show(reply.league_ranking_info?.ranking_list ?? [], isFinished: false);
        // Without a stored entry the ranking still shows, but nothing is reported.
        if (PlayerDataManager.leagueEventData is { } league)
            AppEventManager.SendCompetitionInfo(PlayerEvent.EventType.League, league.group_id, TimeLeft / 60, league.tiara, myRankIdx);
    }

    public void Init(List<RankInfo> rankList)
    {
        Show(rankList, isFinished: true);
        // A missing league or own row is reported as 0.
        AppEventManager.SendCompetitionEnd(PlayerEvent.EventType.League,
            PlayerDataManager.RewardAbleLeagueEventData?.group_id ?? 0, MyRow?.score ?? 0, myRankIdx);
    }
}
