using System.Collections.Concurrent;
using System.Diagnostics;
using Microsoft.Data.Sqlite;

namespace Velmorra.Server.Storage;

/// <summary>
/// The server's one database file, with a thread of its own. Transactions that come while the disk is busy share the next
/// write to it. Each is answered only when it is on the disk.
/// </summary>
public sealed class Database : IDisposable
{
    /// <summary>How long a transaction waits at most for others, so that one write to the disk serves them all.</summary>
    static readonly TimeSpan patience = TimeSpan.FromMilliseconds(10);

    readonly ServerFile source;
    readonly BlockingCollection<Transaction> waiting = [];
    readonly Thread thread;
    readonly FileCheck check;

    /// <summary>The open file; null after it could neither be read nor repaired.</summary>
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
    /// What the services do before the first request. It is done again, as a transaction, after the file was
    /// repaired while the server ran.
    /// </summary>
    public Action Begin { get; set; } = static () => { };

    /// <summary>
    /// Opens the database, or creates it. A damaged file is repaired. Throws an <see cref="IOException"/> if it can't be
    /// used, as while another server has it.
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

    /// <summary>Does all of the work or, if it throws, none of it.</summary>
    public Task<T> Transact<T>(Func<T> work)
    {
        var transaction = new Transaction<T>(work);
        waiting.Add(transaction);
        return transaction.Answered;
    }

    public Task Transact(Action work) => Transact(Returning(work));

    /// <summary>To be called within a transaction: does something once that is on the disk, in the order of the transactions.</summary>
    public void Then(Action action) => running!.Then(action);

    /// <summary>Values go in as @0, @1 and so on. Tells how many rows changed.</summary>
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
    /// Does these transactions, and those that come meanwhile, with one write to the disk. False if the file is
    /// damaged: then nothing was done.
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
            // All transactions fail if a repair doesn't help, as when the disk is full.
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
        // If the repair fails, opening the file will fail too. That error goes to everybody who waits for a transaction.
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or SqliteException) { }
    }
}
