using Velmorra.Data;
using Velmorra.Net;
using Velmorra.Server.Levels;
using Velmorra.Server.Players;
using Velmorra.Server.Requests;
using Velmorra.Server.Tables;
using Velmorra.Server.Teams;

namespace Velmorra.Server.Rankings;

/// <summary>
/// The common part of the weekly contests. Players are ranked in groups of thirty, where bots take the free places. The rank at the end
/// decides about a prize.
/// </summary>
abstract class Contest(RankingEvent kind, Calendar calendar, ShippedTables tables) : Service, IGreeter, ILevelGuest
{
    protected const int GroupSize = 30;

    /// <summary>
    /// The maximum number of points for one level. No real result is so high, but a false report can't spoil a whole ranking.
    /// </summary>
    const int MostForLevel = 100;

    public abstract void Greet(ResponsePacket_Login reply, Call call);
    public virtual void LevelBegins(ResponsePacket_GameStart reply, Call call) { }
    public abstract void LevelEnds(RequestPacket_GameEnd packet, bool isFirstWin, ResponsePacket_GameEnd reply, Call call);

    protected int LastLevel => tables.LastLevel;

    protected Week ThisWeek(Call call) => calendar.At(call.Now);

    protected Place? Find(Call call, int week) => Place.Of(call, kind, week);

    /// <summary>
    /// Gives the player a place in a week's contest. The bots in the group have played since the week began. So joining late doesn't make a
    /// prize easier to win.
    /// </summary>
    protected Place Enter(Call call, int week, int firstGame = 0)
    {
        Place.Take(call, kind, week, GroupSize, calendar.Numbered(week).Begin, firstGame);
        return Find(call, week)!;
    }

    protected static Place Earn(Call call, Place place, int points)
    {
        var changed = place with { Score = place.Score + Math.Clamp(points, 0, MostForLevel) };
        changed.Store(call);
        return changed;
    }

    /// <summary>The ranking of a place's whole group. At equal scores, people rank above bots.</summary>
    protected List<RankInfo> Rank(Call call, Place place)
    {
        var people = call.Data.Read("select uid, has_pass, name, score from contest_place join profile using (uid) where group_id = @0 order by id",
            row => new RankInfo(row.GetInt32(0), row.GetInt32(1) == 1, null, row.GetString(2), 0, row.GetInt32(3), 0, "", 0, 0, 0), place.Group);
        long seconds = Math.Max(0, Math.Min(call.Now, calendar.Numbered(place.Week).End) - place.Opened);
        List<RankInfo> ranking = [.. people.Concat(Rivals.InGroup(place.Group, seconds).Take(GroupSize - people.Count))
            .OrderByDescending(static row => row.score).Ranked()];
        return ranking.WithTeams(call);
    }

    protected int RankOf(Call call, Place place) => Own(call, Rank(call, place));

    protected static int Own(Call call, List<RankInfo> ranking) => ranking.Find(row => row.uid == call.Player)?.rank ?? 0;

    protected List<RankInfo> FinalRanking(Call call, int week) =>
        Find(call, week) is { } place ? Rank(call, EndedOnly(call, place)) : throw new Refusal(Refusal.Unknown, "The player wasn't there");

    /// <summary>
    /// The player's oldest finished contest for which no prize was claimed yet, and its ranking. The player may have won no prize there.
    /// Null if there is none.
    /// </summary>
    protected (Place Place, List<RankInfo> Ranking)? Unclaimed(Call call)
    {
        var week = ThisWeek(call);
        return Place.OldestUnclaimed(call, kind, before: week.IsOver(call.Now) ? week.Number + 1 : week.Number) is { } place
            ? (place, Rank(call, place)) : null;
    }

    /// <summary>
    /// Claims the prize of a week. Returns 1 for a rank with a prize, otherwise 0. Repeated claims return the same number.
    /// </summary>
    protected int Claim(Call call, int week)
    {
        if (Find(call, week) is not { } place) return 0;
        if (place.Reward is { } answered) return answered;
        int rank = RankOf(call, EndedOnly(call, place));
        int reward = tables.Rows<SpecRankingEventReward>("ranking_event_reward").Exists(row => row.event_type == $"{kind}" && row.ranking == rank) ? 1 : 0;
        (place with { Reward = reward }).Store(call);
        return reward;
    }

    Place EndedOnly(Call call, Place place) =>
        calendar.Numbered(place.Week).IsOver(call.Now) ? place : throw new Refusal(Refusal.NotAllowed, "It isn't over");
}
