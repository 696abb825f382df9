using Microsoft.Data.Sqlite;

namespace Velmorra.Server.Storage;

/// <summary>The open database file. Other programs can read it at the same time, for example to copy it.</summary>
sealed class OpenFile : IDisposable
{
    /// <summary>Seconds to wait while another program has locked the file. Only opening the file gives up after one second.</summary>
    const int Patience = 30;

    readonly SqliteConnection connection;
    readonly Statements statements;

    /// <summary>
    /// Opens the file. Throws a <see cref="SqliteException"/> if the file is damaged, and an <see cref="IOException"/> if it can't be used.
    /// </summary>
    /// <param name="path">The file. It is created if it doesn't exist.</param>
    /// <param name="tables">SQL that creates the tables if they don't exist yet.</param>
    public OpenFile(string path, string tables)
    {
        connection = new(new SqliteConnectionStringBuilder { DataSource = path, Pooling = false, DefaultTimeout = 1 }.ToString());
        statements = new(connection);
        try
        {
            connection.Open();
            Execute("pragma journal_mode = wal; pragma synchronous = full; pragma foreign_keys = on; pragma cache_size = -64000; pragma temp_store = memory; pragma journal_size_limit = 64000000");
            Execute("begin immediate");
            Schema.Follow(this, tables);
            Execute($"{tables} commit");
            connection.DefaultTimeout = Patience;
        }
        catch (SqliteException error)
        {
            connection.Dispose();
            if (IsDamage(error)) throw;
            bool isTaken = error.SqliteErrorCode is SQLitePCL.raw.SQLITE_BUSY or SQLitePCL.raw.SQLITE_LOCKED;
            throw new IOException(isTaken ? $"{path} is in use by another server." : $"{path} can't be used. {error.Message}", error);
        }
    }

    public static bool IsDamage(Exception error) => error is SqliteException { SqliteErrorCode: SQLitePCL.raw.SQLITE_CORRUPT or SQLitePCL.raw.SQLITE_NOTADB };

    /// <summary>Runs SQL, with the values as @0, @1 and so on. Returns the number of changed rows.</summary>
    public int Execute(string sql, params ReadOnlySpan<object?> values) => statements.Execute(sql, values);

    public List<T> Read<T>(string sql, Func<SqliteDataReader, T> row, params ReadOnlySpan<object?> values) => statements.Read(sql, row, values);

    /// <summary>Undoes the open transaction. If that fails, the next transaction can't begin and fails too.</summary>
    public void TakeBack()
    {
        try
        {
            if (SQLitePCL.raw.sqlite3_get_autocommit(connection.Handle) == 0) Execute("rollback");
        }
        catch (SqliteException) { }
    }

    public void Dispose()
    {
        statements.Dispose();
        connection.Dispose();
    }
}
