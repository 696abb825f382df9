/*
 * Compares what visitors remember from the server's replies with the rows in its SQLite file.
 * FindLost checks each visitor's coins, wins and chat messages in turn, and returns one line of
 * text for each loss; an empty list means that none was found.
 */
using Microsoft.Data.Sqlite;

namespace Velmorra.Load;

/// <summary>Finds data that the server has confirmed to players, but that is missing in its database.</summary>
static class Audit
{
    public static List<string> FindLost(string file, IEnumerable<Visitor> visitors)
    {
        var lost = new List<string>();
        // Without pooling, disposing the connection really closes it and releases the file.
        using var data = new SqliteConnection($"Data Source={file};Pooling=False");
        data.Open();
        foreach (var visitor in visitors)
        {
            // The pattern always matches and only names the value for the message. Fewer coins
            // than confirmed count as a loss, more don't: after 500, a stored 450 is reported and
            // 520 is not.
            if (Read("select record ->> 'coin' from player where uid = @0", visitor.Uid) is var coins && coins < visitor.Coins)
                lost.Add($"{visitor.Uid} has {coins} coins after {visitor.Coins}");
            foreach (int game in visitor.Wins)
                if (Read("select count(*) from attempt where game_id = @0 and cleared = 1", game) == 0) lost.Add($"the win {game}");
            foreach (var (team, time) in visitor.Said)
                if (Read("select count(*) from chat_message where team = @0 and time = @1", team, time) == 0) lost.Add($"the text {time} in team {team}");
        }
        return lost;

        long Read(string sql, params ReadOnlySpan<object> values)
        {
            using var command = data.CreateCommand();
            command.CommandText = sql;
            for (int i = 0; i < values.Length; i++) command.Parameters.AddWithValue($"@{i}", values[i]);
            return (long)command.ExecuteScalar()!;
        }
    }
}
