using Microsoft.Data.Sqlite;

namespace Velmorra.Server.Storage;

/// <summary>The server's one file. What a transaction wrote is on the disk when it returns.</summary>
public sealed class Database : IDisposable
{
    readonly SqliteConnection connection;
    readonly Lock one = new();
    readonly List<Action> next = [];

    Database(SqliteConnection connection) => this.connection = connection;

    /// <summary>A damaged file is set aside and a new one begun. Throws an <see cref="IOException"/> where it can't be used, as while another server has it.</summary>
    public static Database Open(string path, IEnumerable<Service> services)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        string tables = string.Concat(services.Select(service => service.Tables));
        try
        {
            return TryOpen(path, tables);
        }
        catch (SqliteException error) when (error.SqliteErrorCode is SQLitePCL.raw.SQLITE_CORRUPT or SQLitePCL.raw.SQLITE_NOTADB)
        {
            foreach (string part in new[] { "", "-wal", "-shm" })
                if (File.Exists(path + part)) File.Move(path + part, path + ".damaged" + part, overwrite: true);
            return TryOpen(path, tables);
        }
    }

    static Database TryOpen(string path, string tables)
    {
        var connection = new SqliteConnection(new SqliteConnectionStringBuilder { DataSource = path, Pooling = false, DefaultTimeout = 1 }.ToString());
        var database = new Database(connection);
        try
        {
            connection.Open();
            database.Execute("pragma locking_mode = exclusive; pragma journal_mode = wal; pragma synchronous = full; pragma foreign_keys = on");
            database.Transact(() => database.Execute(tables));
            if (database.Read("pragma quick_check(1)", row => row.GetString(0)) is not ["ok"])
                throw new SqliteException($"{path} is damaged", SQLitePCL.raw.SQLITE_CORRUPT);
            return database;
        }
        catch (SqliteException error)
        {
            database.Dispose();
            if (error.SqliteErrorCode is SQLitePCL.raw.SQLITE_CORRUPT or SQLitePCL.raw.SQLITE_NOTADB) throw;
            bool isTaken = error.SqliteErrorCode is SQLitePCL.raw.SQLITE_BUSY or SQLitePCL.raw.SQLITE_LOCKED;
            throw new IOException(isTaken ? $"{path} is in use by another server." : $"{path} can't be used. {error.Message}", error);
        }
    }

    /// <summary>Does all of the work or, if it throws, none of it.</summary>
    public T Transact<T>(Func<T> work)
    {
        lock (one)
        {
            next.Clear();
            using var transaction = connection.BeginTransaction();
            var result = work();
            transaction.Commit();
            foreach (var action in next) action();
            return result;
        }
    }

    public void Transact(Action work) => Transact(() =>
    {
        work();
        return true;
    });

    /// <summary>Within a transaction: to be done once it is on the disk, and before the next one.</summary>
    public void Then(Action action) => next.Add(action);

    /// <summary>Values go in as @0, @1 and so on. Tells how many rows changed.</summary>
    public int Execute(string sql, params ReadOnlySpan<object?> values)
    {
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
