using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Net;

namespace Velmorra.UI;

/// <summary>
/// Decides when the rankings are fetched from the server again. Until then, the player moves up in the ranking that the device already has.
/// </summary>
public static partial class MNTimer
{
    const float FirstWait = 300;

    static float rankTime, rankGuildTime;

    static MNTimer()
    {
        GameLoop.OnReset(Reset);
        Reset();
    }

    public static bool isRankRefresh => Time.Now >= rankTime;
    public static bool isRankGuildRefresh => Time.Now >= rankGuildTime;

    public static void ResetRankTimer() => rankTime = Time.Now + OptionDataManager.RankTimer;
    public static void ResetGuildRankTimer() => rankGuildTime = Time.Now + OptionDataManager.RankTimer;

    public static void ExpireRank() => rankTime = 0;

    /// <summary>Has the ranking of teams fetched again when the player next looks at it.</summary>
    public static void ExpireGuildRank() => rankGuildTime = 0;

    public static void LocalRankUp(int myLevel)
    {
        int counted = PlayerDataManager.globalRank?.globalRankingInfo is { max_level: > 0 and var last } ? Math.Min(myLevel, last) : myLevel;
        Climb(row => row.score = counted, static row => row.score);
    }

    public static void LocalLeagueRank()
    {
        if (PlayerDataManager.leagueEventData is { tiara: > 1 and var tiara })
            Climb(row => (row.league_info ??= new()).tiara = tiara, static row => row.league_info?.tiara ?? int.MaxValue);
        else AskForRanking();
    }

    /// <summary>
    /// Gives the player a new score, and moves them up past everybody who has less. If the player isn't in the ranking yet, it is fetched
    /// again.
    /// </summary>
    static void Climb(Action<RankInfo> score, Func<RankInfo, int> points)
    {
        var ranking = PlayerDataManager.globalRank?.globalRankingInfo;
        if (ranking?.ranking_list.FindIndex(static row => row.rank == PlayerDataManager.myRankIdx) is not (>= 0 and var place))
        {
            AskForRanking();
            return;
        }
        var rows = ranking!.ranking_list;
        var me = rows[place];
        score(me);
        for (; place > 0 && rows[place - 1] is var next && points(next) < points(me); place--)
        {
            (rows[place - 1], rows[place]) = (me, next);
            (me.rank, next.rank) = (next.rank, next.rank + 1);
        }
        // The device has only some rows of a long ranking. If the player has passed missing rows, the ranking must be fetched again.
        if (place > 0 && rows[place - 1].rank < me.rank - 1) ExpireRank();
        ranking.my_ranking = PlayerDataManager.myRankIdx = me.rank;
    }

    static void AskForRanking()
    {
        NetworkRequest.RequestGetGlobalRank(null);
        ResetRankTimer();
    }

    static void Reset()
    {
        (rankTime, rankGuildTime) = (FirstWait, 0);
        OfferSeconds = null;
    }
}
