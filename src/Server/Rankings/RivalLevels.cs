using Velmorra.Server.Players;
using Velmorra.Server.Requests;

namespace Velmorra.Server.Rankings;

/// <summary>
/// Calculates the levels of bots from the time. After the last level, a bot rests for a while and starts again at level 1, so there are
/// always bots at all levels. Bots in a team go on in the league instead. Otherwise, their team would suddenly fall in the ranking.
/// </summary>
sealed class RivalLevels(Call call, int last)
{
    const int DaysForLevel = 3, Day = 24 * 60 * 60;

    /// <summary>
    /// The time when bots were spread evenly over all levels, in the order of their uids. Their progress is counted from this time.
    /// </summary>
    static readonly long begin = new DateTimeOffset(2026, 1, 1, 0, 0, 0, TimeSpan.Zero).ToUnixTimeSeconds();

    /// <summary>Steps from the first level until a bot starts again: all levels, and a rest.</summary>
    readonly int lap = last + last / 10 + 1;

    /// <summary>
    /// When the first person came to this server, in Unix seconds. Time before that doesn't count, although the server's first teams have
    /// earlier dates.
    /// </summary>
    readonly Lazy<long> first = new(() => call.Data.Read("select min(joined) from profile", row => row.IsDBNull(0) ? call.Now : row.GetInt64(0))[0]);

    /// <summary>Since when each bot in a team has been a member, by uid.</summary>
    readonly Lazy<Dictionary<int, long>> members = new(() =>
        call.Data.Read("select uid, since from team_player where status = 2 and uid < @0",
            row => KeyValuePair.Create(row.GetInt32(0), row.GetInt64(1)), PlayerFile.FirstUid).ToDictionary());

    /// <summary>The uids of the bots that are in a team.</summary>
    public IEnumerable<int> InTeams => members.Value.Keys;

    /// <summary>The level that a bot has reached. A bot that has finished all levels is one above the last level.</summary>
    public int Of(Rival rival) => Of(rival, members.Value.TryGetValue(rival.Uid, out long since) ? since : null);

    /// <param name="rival">The bot.</param>
    /// <param name="memberSince">Since when the bot has been in a team, in Unix seconds. Null without a team.</param>
    public int Of(Rival rival, long? memberSince)
    {
        int steps = Steps(rival, call.Now);
        bool stays = memberSince is { } since && steps / lap > Steps(rival, Math.Max(first.Value, since)) / lap;
        return 1 + (stays ? last : Math.Min(last, steps % lap));
    }

    public bool HasFinished(Rival rival) => Of(rival) > last;

    /// <summary>
    /// How many steps a bot has taken until a time in Unix seconds. The steps include all levels ever played, and the rests.
    /// </summary>
    int Steps(Rival rival, long at) =>
        rival.Uid * lap / Rivals.All.Count + Math.Max(0, (int)((at - begin) / (double)Day + rival.Uid % DaysForLevel) / DaysForLevel);
}
