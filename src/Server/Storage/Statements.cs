using Microsoft.Data.Sqlite;

namespace Velmorra.Server.Storage;

/// <summary>Keeps prepared SQL commands for reuse. A command that is still running isn't used again until it is done.</summary>
sealed class Statements(SqliteConnection connection) : IDisposable
{
    readonly Dictionary<string, SqliteCommand> known = [];

    /// <summary>Runs SQL, with the values as @0, @1 and so on. Returns the number of changed rows.</summary>
    public int Execute(string sql, params ReadOnlySpan<object?> values)
    {
        var command = Take(sql, values);
        try { return command.ExecuteNonQuery(); }
        finally { Return(command); }
    }

    public List<T> Read<T>(string sql, Func<SqliteDataReader, T> row, params ReadOnlySpan<object?> values)
    {
        var command = Take(sql, values);
        try
        {
            using var reader = command.ExecuteReader();
            var rows = new List<T>();
            while (reader.Read()) rows.Add(row(reader));
            return rows;
        }
        finally { Return(command); }
    }

    public void Dispose()
    {
        foreach (var command in known.Values) command.Dispose();
        known.Clear();
    }

    SqliteCommand Take(string sql, ReadOnlySpan<object?> values)
    {
        if (!known.Remove(sql, out var command))
        {
            command = connection.CreateCommand();
            command.CommandText = sql;
        }
        command.CommandTimeout = connection.DefaultTimeout;
        command.Parameters.Clear();
        for (int i = 0; i < values.Length; i++) command.Parameters.AddWithValue($"@{i}", values[i] ?? DBNull.Value);
        return command;
    }

    void Return(SqliteCommand command)
    {
        if (!known.TryAdd(command.CommandText, command)) command.Dispose();
    }
}
