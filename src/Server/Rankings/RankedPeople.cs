using Velmorra.Data;
using Velmorra.Server.Players;
using Velmorra.Server.Requests;

namespace Velmorra.Server.Rankings;

/// <summary>
/// All people in the order of the ranking: by level, then by this week's tiaras, then by who joined first. Reads only as many people as the
/// caller asks for.
/// </summary>
sealed class RankedPeople
{
    /// <summary>
    /// SQL that makes SQLite read profiles in the order of their index. Without this, SQLite would sort all profiles each time.
    /// </summary>
    const string ByRank = "from profile indexed by profile_by_level";

    /// <summary>The people above the player who asks, or the people below.</summary>
    /// <param name="Order">SQL for the order of the people. The people nearest to the player come first.</param>
    /// <param name="Stretches">
    /// SQL conditions for the parts of the ranking on this side, the nearest part first. In them, @0 is the player's level, @1 their
    /// tiaras, @2 the time when they joined, and @3 their uid.
    /// </param>
    sealed record Side(string Order, params string[] Stretches);

    static readonly Side above = new("ranked_level, tiara, joined desc, uid desc",
        "ranked_level = @0 and tiara = @1 and (joined, uid) < (@2, @3)",
        "ranked_level = @0 and tiara > @1",
        "ranked_level > @0");

    static readonly Side below = new("ranked_level desc, tiara desc, joined, uid",
        "ranked_level = @0 and tiara = @1 and (joined, uid) > (@2, @3)",
        "ranked_level = @0 and tiara < @1",
        "ranked_level < @0");

    readonly Call call;
    readonly int league;
    readonly (int Level, int Tiara, long Joined) own;

    public RankedPeople(Call call)
    {
        (this.call, league) = (call, Calendar.League.At(call.Now).Number);
        own = call.Data.Read("select ranked_level, tiara, joined from profile where uid = @0",
            static row => (row.GetInt32(0), row.GetInt32(1), row.GetInt64(2)), call.Player)[0];
    }

    /// <summary>How many people are ranked above the player who asks.</summary>
    public int CountAbove => above.Stretches.Sum(stretch => Count($"{ByRank} where {stretch}", own.Level, own.Tiara, own.Joined, call.Player));

    public int CountUpTo(int most) => Count("from (select 1 from profile limit @0)", most);

    public List<RankInfo> First(int count) => Read($"{ByRank} order by {below.Order} limit @0", count);

    /// <summary>The player who asks, with up to this many people on either side.</summary>
    public (List<RankInfo> Above, RankInfo Own, List<RankInfo> Below) Around(int count) =>
        (Nearest(above, count), Read("from profile where uid = @0", call.Player)[0], Nearest(below, count));

    List<RankInfo> Nearest(Side side, int count)
    {
        var rows = new List<RankInfo>();
        foreach (string stretch in side.Stretches)
            if (rows.Count < count)
                rows.AddRange(Read($"{ByRank} where {stretch} order by {side.Order} limit @4",
                    own.Level, own.Tiara, own.Joined, call.Player, count - rows.Count));
        return rows;
    }

    int Count(string from, params ReadOnlySpan<object?> values) => call.Data.Read($"select count(*) {from}", static row => row.GetInt32(0), values)[0];

    List<RankInfo> Read(string from, params ReadOnlySpan<object?> values) => call.Data.Read($"select uid, name, has_pass, ranked_level - 1, tiara {from}", row =>
    {
        var (uid, name, hasPass, score, tiara) = (row.GetInt32(0), row.GetString(1), row.GetInt32(2) == 1, row.GetInt32(3), row.GetInt32(4));
        return new RankInfo
        {
            uid = uid, nickname = name, is_season_pass = hasPass, score = score, guild_name = "",
            league_info = tiara == Profile.NoTiara ? null : new() { league_id = league, uid = uid, nickname = name, tiara = tiara },
        };
    }, values);
}
