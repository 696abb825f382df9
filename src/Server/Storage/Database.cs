using Microsoft.Data.Sqlite;

namespace Velmorra.Server.Storage;

/// <summary>The server's one file. What a transaction wrote is on the disk when it returns.</summary>
public sealed class Database : IDisposable
{
    readonly SqliteConnection connection;
    readonly Lock one = new();

    Database(SqliteConnection connection) => this.connection = connection;

    public static Database Open(string path, IEnumerable<Service> services)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        var connection = new SqliteConnection(new SqliteConnectionStringBuilder { DataSource = path, Pooling = false }.ToString());
        connection.Open();
        var database = new Database(connection);
        database.Execute("pragma journal_mode = wal; pragma synchronous = full; pragma foreign_keys = on");
        foreach (var service in services) database.Execute(service.Tables);
        return database;
    }

    /// <summary>Does all of the work or, if it throws, none of it.</summary>
    public T Transact<T>(Func<T> work)
    {
        lock (one)
        {
            using var transaction = connection.BeginTransaction();
            var result = work();
            transaction.Commit();
            return result;
        }
    }

    /// <summary>Values go in as @0, @1 and so on. Tells how many rows changed.</summary>
    public int Execute(string sql, params ReadOnlySpan<object?> values)
    {
        if (sql == "") return 0;
        using var command = Command(sql, values);
        return command.ExecuteNonQuery();
    }

    public List<T> Read<T>(string sql, Func<SqliteDataReader, T> row, params ReadOnlySpan<object?> values)
    {
        using var command = Command(sql, values);
        using var reader = command.ExecuteReader();
        var rows = new List<T>();
        while (reader.Read()) rows.Add(row(reader));
        return rows;
    }

    public void Dispose() => connection.Dispose();

    SqliteCommand Command(string sql, ReadOnlySpan<object?> values)
    {
        var command = connection.CreateCommand();
        command.CommandText = sql;
        for (int i = 0; i < values.Length; i++) command.Parameters.AddWithValue($"@{i}", values[i] ?? DBNull.Value);
        return command;
    }
}
