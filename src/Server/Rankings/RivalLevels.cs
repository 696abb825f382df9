using Velmorra.Server.Players;
using Velmorra.Server.Requests;

namespace Velmorra.Server.Rankings;

/// <summary>
/// The levels of the computer's players, which follow from the time. A player who has won the last level rests a while and
/// begins anew, so there are always players at all levels. Only members of a team don't begin anew but go on in the league:
/// otherwise their team would fall far in the ranking within a day.
/// </summary>
sealed class RivalLevels(Call call, int last)
{
    const int DaysForLevel = 3, Day = 24 * 60 * 60;

    /// <summary>
    /// When the computer's players were spread evenly over all levels, in the order of their uids. Their
    /// progress is counted from then.
    /// </summary>
    static readonly long begin = new DateTimeOffset(2026, 1, 1, 0, 0, 0, TimeSpan.Zero).ToUnixTimeSeconds();

    /// <summary>Steps from the first level until a player begins anew: all levels, and a rest.</summary>
    readonly int lap = last + last / 10 + 1;

    /// <summary>
    /// When the first person came to this server, in Unix seconds. The server's first teams are dated earlier, and the time
    /// before the first person doesn't count.
    /// </summary>
    readonly Lazy<long> first = new(() => call.Data.Read("select min(joined) from profile", row => row.IsDBNull(0) ? call.Now : row.GetInt64(0))[0]);

    /// <summary>Since when each of the computer's players in a team has been there, by uid.</summary>
    readonly Lazy<Dictionary<int, long>> members = new(() =>
        call.Data.Read("select uid, since from team_player where status = 2 and uid < @0",
            row => KeyValuePair.Create(row.GetInt32(0), row.GetInt64(1)), PlayerFile.FirstUid).ToDictionary());

    /// <summary>The uids of the computer's players who are in a team.</summary>
    public IEnumerable<int> InTeams => members.Value.Keys;

    /// <summary>The level that a player has reached. It is one more than the last level for those who have finished everything.</summary>
    public int Of(Rival rival) => Of(rival, members.Value.TryGetValue(rival.Uid, out long since) ? since : null);

    /// <param name="rival">One of the computer's players.</param>
    /// <param name="memberSince">Since when the player has been in a team, in Unix seconds; null for none.</param>
    public int Of(Rival rival, long? memberSince)
    {
        int steps = Steps(rival, call.Now);
        bool stays = memberSince is { } since && steps / lap > Steps(rival, Math.Max(first.Value, since)) / lap;
        return 1 + (stays ? last : Math.Min(last, steps % lap));
    }

    public bool HasFinished(Rival rival) => Of(rival) > last;

    /// <summary>How many steps a player has made until a time, in Unix seconds: all levels ever played, and the rests.</summary>
    int Steps(Rival rival, long at) =>
        rival.Uid * lap / Rivals.All.Count + Math.Max(0, (int)((at - begin) / (double)Day + rival.Uid % DaysForLevel) / DaysForLevel);
}
