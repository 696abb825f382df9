using System.Collections.Concurrent;
using System.Diagnostics;
using Microsoft.Data.Sqlite;

namespace Velmorra.Server.Storage;

/// <summary>
/// The server's only database file, with its own thread. Transactions that arrive while the disk is busy are written together. A
/// transaction is answered only when it is on the disk.
/// </summary>
public sealed class Database : IDisposable
{
    /// <summary>
    /// How long waiting transactions are collected at most, to be written to the disk together. If none is waiting, the write begins at
    /// once.
    /// </summary>
    static readonly TimeSpan patience = TimeSpan.FromMilliseconds(10);

    readonly ServerFile source;
    readonly BlockingCollection<Transaction> waiting = [];
    readonly Thread thread;
    readonly FileCheck check;

    /// <summary>The open file. Null if it could neither be read nor repaired.</summary>
    OpenFile? file;
    Transaction? running;

    Database(ServerFile source)
    {
        (this.source, file) = (source, source.Open());
        check = new(source.Path, isSound: !source.WasClosed, Transact);
        thread = new(Work) { IsBackground = true, Name = nameof(Database) };
        thread.Start();
    }

    /// <summary>
    /// Prepares the services for requests. The server runs this at its start. The database runs it again after a repair while the server is
    /// running.
    /// </summary>
    public Action Begin { get; set; } = static () => { };

    /// <summary>
    /// Opens the database, or creates it. Repairs a damaged file. Throws an <see cref="IOException"/> if the file can't be used, for
    /// example because another server has it open.
    /// </summary>
    public static Database Open(string path, IEnumerable<Service> services, Action<string> report)
    {
        var source = new ServerFile(path, services, report);
        try
        {
            return new(source);
        }
        catch
        {
            source.Dispose();
            throw;
        }
    }

    /// <summary>
    /// Runs the work as a transaction. If the work throws, all its changes to the database are undone. If the file has to be repaired
    /// meanwhile, the work runs a second time.
    /// </summary>
    public Task<T> Transact<T>(Func<T> work)
    {
        var transaction = new Transaction<T>(work);
        waiting.Add(transaction);
        return transaction.Answered;
    }

    public Task Transact(Action work) => Transact(Returning(work));

    /// <summary>Runs an action when the current transaction is on the disk. Can only be called within a transaction.</summary>
    public void Then(Action action) => running!.Then(action);

    /// <summary>Runs SQL, with the values as @0, @1 and so on. Returns the number of changed rows.</summary>
    public int Execute(string sql, params ReadOnlySpan<object?> values) => file!.Execute(sql, values);

    public List<T> Read<T>(string sql, Func<SqliteDataReader, T> row, params ReadOnlySpan<object?> values) => file!.Read(sql, row, values);

    public void Dispose()
    {
        check.Dispose();
        waiting.CompleteAdding();
        thread.Join();
        file?.Dispose();
        source.Dispose();
        waiting.Dispose();
    }

    static Func<bool> Returning(Action work) => () =>
    {
        work();
        return true;
    };

    void Work()
    {
        foreach (var first in waiting.GetConsumingEnumerable())
        {
            var together = new List<Transaction> { first };
            if (!Share(together, isMended: false))
            {
                check.RestDuring(Mend);
                together.Insert(0, new Transaction<bool>(Returning(Begin)));
                Share(together, isMended: true);
            }
            foreach (var transaction in together) transaction.End();
        }
    }

    /// <summary>
    /// Runs these transactions, and any that arrive meanwhile, with a single write to the disk. False if the file is damaged and wasn't
    /// repaired yet. In that case, nothing was changed.
    /// </summary>
    bool Share(List<Transaction> together, bool isMended)
    {
        long start = Stopwatch.GetTimestamp();
        try
        {
            file ??= source.Open();
            Execute("begin immediate");
            foreach (var transaction in together) Do(transaction, isMended);
            while (Stopwatch.GetElapsedTime(start) < patience && waiting.TryTake(out var next))
            {
                together.Add(next);
                Do(next, isMended);
            }
            Execute("commit");
        }
        catch (Exception error)
        {
            file?.TakeBack();
            if (!isMended && OpenFile.IsDamage(error)) return false;
            // All transactions fail if a repair doesn't help, or can't help, for example because the disk is full.
            foreach (var transaction in together) transaction.Fail(error);
        }
        return true;
    }

    void Do(Transaction transaction, bool isMended)
    {
        Execute("savepoint one");
        running = transaction;
        try
        {
            transaction.Do();
        }
        catch (Exception error) when (isMended || !OpenFile.IsDamage(error))
        {
            Execute("rollback to one");
            transaction.Fail(error);
        }
        Execute("release one");
    }

    /// <summary>Repairs the file, while all transactions wait.</summary>
    void Mend()
    {
        file?.Dispose();
        file = null;
        try
        {
            file = source.Mend();
        }
        // If the repair fails, opening the file will fail too. Everybody who waits for a transaction gets that error.
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or SqliteException) { }
    }
}
