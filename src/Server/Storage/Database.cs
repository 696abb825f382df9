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

    readonly ServerFile source;
    readonly BlockingCollection<Transaction> waiting = [];
    readonly Thread thread;
    readonly FileCheck check;

    /// <summary>Null after it could neither be read nor mended.</summary>
    OpenFile? file;
    Transaction? running;

    Database(ServerFile source)
    {
        (this.source, file) = (source, source.Open());
        check = new(source.Path, isSound: !source.WasClosed, Transact);
        thread = new(Work) { IsBackground = true, Name = nameof(Database) };
        thread.Start();
    }

    /// <summary>Done again, as a transaction, after the file was mended while the server ran.</summary>
    public Action Begin { get; set; } = static () => { };

    /// <summary>What can be read of a damaged file goes on in a new one. Throws an <see cref="IOException"/> where it can't be used, as while another server has it.</summary>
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

    /// <summary>Within a transaction: to be done once it is on the disk, in the order of the transactions.</summary>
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

    /// <summary>False where the file is damaged: nothing was done.</summary>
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
            // The disk is full, perhaps.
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

    /// <summary>Everybody waits.</summary>
    void Mend()
    {
        file?.Dispose();
        file = null;
        try
        {
            file = source.Mend();
        }
        // Those who wait hear it.
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or SqliteException) { }
    }
}
