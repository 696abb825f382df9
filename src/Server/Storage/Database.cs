using System.Collections.Concurrent;
using System.Diagnostics;
using Microsoft.Data.Sqlite;

namespace Velmorra.Server.Storage;

/// <summary>
/// The server's one file, with a thread of its own. Whoever has come while the disk was busy shares the next write to it: what is
/// answered is on the disk.
/// </summary>
public sealed class Database : IDisposable
{
    /// <summary>Nobody waits longer for others who share the write.</summary>
    static readonly TimeSpan patience = TimeSpan.FromMilliseconds(10);

    readonly SqliteConnection connection;
    readonly Statements statements;
    readonly BlockingCollection<Transaction> waiting = [];
    readonly Thread thread;
    Transaction? running;

    Database(SqliteConnection connection)
    {
        (this.connection, statements) = (connection, new(connection));
        thread = new(Work) { IsBackground = true, Name = nameof(Database) };
    }

    /// <summary>What can be read of a damaged file goes on in a new one. Throws an <see cref="IOException"/> where it can't be used, as while another server has it.</summary>
    public static Database Open(string path, IEnumerable<Service> services, Action<string> report)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        string tables = string.Concat(services.Select(service => service.Tables)), mending = string.Concat(services.Select(service => service.Mending));
        DamagedFile.Finish(path);
        try
        {
            return TryOpen(path, tables);
        }
        catch (SqliteException error) when (IsDamage(error))
        {
            report(DamagedFile.Mend(path, file => TryOpen(file, tables), mending));
            return TryOpen(path, tables);
        }
    }

    internal static bool IsDamage(SqliteException error) => error.SqliteErrorCode is SQLitePCL.raw.SQLITE_CORRUPT or SQLitePCL.raw.SQLITE_NOTADB;

    static Database TryOpen(string path, string tables)
    {
        var connection = new SqliteConnection(new SqliteConnectionStringBuilder { DataSource = path, Pooling = false, DefaultTimeout = 1 }.ToString());
        var database = new Database(connection);
        try
        {
            connection.Open();
            database.Execute("pragma locking_mode = exclusive; pragma journal_mode = wal; pragma synchronous = full; pragma foreign_keys = on; pragma cache_size = -64000; pragma temp_store = memory");
            database.Execute("begin");
            Schema.Follow(database, tables);
            database.Execute($"{tables} commit");
            if (database.Read("pragma quick_check(1)", row => row.GetString(0)) is not ["ok"])
                throw new SqliteException($"{path} is damaged", SQLitePCL.raw.SQLITE_CORRUPT);
            database.thread.Start();
            return database;
        }
        catch (SqliteException error)
        {
            connection.Dispose();
            if (IsDamage(error)) throw;
            bool isTaken = error.SqliteErrorCode is SQLitePCL.raw.SQLITE_BUSY or SQLitePCL.raw.SQLITE_LOCKED;
            throw new IOException(isTaken ? $"{path} is in use by another server." : $"{path} can't be used. {error.Message}", error);
        }
    }

    /// <summary>Does all of the work or, if it throws, none of it.</summary>
    public Task<T> Transact<T>(Func<T> work)
    {
        var transaction = new Transaction<T>(work);
        waiting.Add(transaction);
        return transaction.Answered;
    }

    public Task Transact(Action work) => Transact(() =>
    {
        work();
        return true;
    });

    /// <summary>Within a transaction: to be done once it is on the disk, in the order of the transactions.</summary>
    public void Then(Action action) => running!.Then(action);

    /// <summary>Values go in as @0, @1 and so on. Tells how many rows changed.</summary>
    public int Execute(string sql, params ReadOnlySpan<object?> values) => statements.Execute(sql, values);

    public List<T> Read<T>(string sql, Func<SqliteDataReader, T> row, params ReadOnlySpan<object?> values) => statements.Read(sql, row, values);

    public void Dispose()
    {
        waiting.CompleteAdding();
        thread.Join();
        statements.Dispose();
        connection.Dispose();
        waiting.Dispose();
    }

    void Work()
    {
        foreach (var first in waiting.GetConsumingEnumerable())
        {
            var together = new List<Transaction> { first };
            long start = Stopwatch.GetTimestamp();
            try
            {
                Execute("begin");
                Do(first);
                while (Stopwatch.GetElapsedTime(start) < patience && waiting.TryTake(out var next))
                {
                    together.Add(next);
                    Do(next);
                }
                Execute("commit");
            }
            catch (Exception error)
            {
                // The disk is full, perhaps.
                TakeBack();
                foreach (var transaction in together) transaction.Fail(error);
            }
            foreach (var transaction in together) transaction.End();
        }
    }

    /// <summary>Where even that fails, so does the next beginning.</summary>
    void TakeBack()
    {
        try
        {
            if (SQLitePCL.raw.sqlite3_get_autocommit(connection.Handle) == 0) Execute("rollback");
        }
        catch (SqliteException) { }
    }

    void Do(Transaction transaction)
    {
        Execute("savepoint one");
        running = transaction;
        try
        {
            transaction.Do();
        }
        catch (Exception error)
        {
            Execute("rollback to one");
            transaction.Fail(error);
        }
        Execute("release one");
    }
}
