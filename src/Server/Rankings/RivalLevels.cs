using Velmorra.Server.Players;
using Velmorra.Server.Requests;

namespace Velmorra.Server.Rankings;

/// <summary>
/// The computer's players stand at all levels. Who has played the last one rests a while and begins anew; only members of a team
/// stay there and go on in the league, or their team would fall far in a day.
/// </summary>
sealed class RivalLevels(Call call, int last)
{
    const int DaysForLevel = 3, Day = 24 * 60 * 60;

    /// <summary>When each stood where the list says.</summary>
    static readonly long begin = new DateTimeOffset(2026, 1, 1, 0, 0, 0, TimeSpan.Zero).ToUnixTimeSeconds();

    readonly int road = last + last / 10 + 1;

    /// <summary>When this server's first player came. The first teams claim to be older.</summary>
    readonly Lazy<long> first = new(() => call.Data.Read("select min(joined) from profile", row => row.IsDBNull(0) ? call.Now : row.GetInt64(0))[0]);

    /// <summary>Since when each has been in a team.</summary>
    readonly Lazy<Dictionary<int, long>> members = new(() =>
        call.Data.Read("select uid, since from team_player where status = 2 and uid < @0", row => KeyValuePair.Create(row.GetInt32(0), row.GetInt64(1)), PlayerFile.FirstUid).ToDictionary());

    /// <summary>Their uids.</summary>
    public IEnumerable<int> InTeams => members.Value.Keys;

    /// <summary>One more than the last level for those who have finished everything.</summary>
    public int Of(Rival rival) => Of(rival, members.Value.TryGetValue(rival.Uid, out long since) ? since : null);

    /// <param name="rival">One of the computer's players.</param>
    /// <param name="memberSince">Null for who is in no team.</param>
    public int Of(Rival rival, long? memberSince)
    {
        int way = Way(rival, call.Now);
        bool stays = memberSince is { } since && way / road > Way(rival, Math.Max(first.Value, since)) / road;
        return 1 + (stays ? last : Math.Min(last, way % road));
    }

    public bool HasFinished(Rival rival) => Of(rival) > last;

    /// <summary>All levels ever played, and the rests.</summary>
    int Way(Rival rival, long at) => rival.Uid * road / Rivals.All.Count + Math.Max(0, (int)((at - begin) / (double)Day + rival.Uid % DaysForLevel) / DaysForLevel);
}
