using Microsoft.Data.Sqlite;

namespace Velmorra.Server.Storage;

/// <summary>
/// Looks for damage in the whole database file, at the start and once a day, beside the running server: a disk
/// may lose something at any time.
/// </summary>
sealed class FileCheck : IDisposable
{
    static readonly TimeSpan pause = TimeSpan.FromDays(1), interval = TimeSpan.FromMilliseconds(20);

    readonly SqliteConnection connection;
    readonly Func<Action, Task> transact;
    readonly ManualResetEventSlim end = new();
    readonly Lock reading = new();
    readonly Thread thread;

    /// <summary>The damage that the last check has found; null for none, and once it is repaired.</summary>
    SqliteException? damage;

    /// <param name="path">The database file.</param>
    /// <param name="isSound">Whether the file was checked just now, so that the first check can wait for a day.</param>
    /// <param name="transact">Does something as a transaction. If that throws damage, the file is repaired.</param>
    public FileCheck(string path, bool isSound, Func<Action, Task> transact)
    {
        connection = Connect(path);
        this.transact = transact;
        thread = new(() => Watch(isSound)) { IsBackground = true, Name = nameof(FileCheck), Priority = ThreadPriority.Lowest };
        thread.Start();
    }

    /// <summary>Checks the whole file now. Throws a <see cref="SqliteException"/> for damage.</summary>
    public static void Run(string path)
    {
        using var connection = Connect(path);
        connection.Open();
        Run(connection);
    }

    /// <summary>
    /// Repairs the file while it isn't being checked: on Windows, nobody can move a file away that is being read. A check
    /// under way is broken off, and what it would have found is repaired too.
    /// </summary>
    public void RestDuring(Action mending)
    {
        while (!reading.TryEnter(interval)) Interrupt();
        try
        {
            mending();
            damage = null;
        }
        finally { reading.Exit(); }
    }

    public void Dispose()
    {
        end.Set();
        for (; !thread.Join(interval); Interrupt()) { }
        connection.Dispose();
        end.Dispose();
    }

    static SqliteConnection Connect(string path) =>
        new(new SqliteConnectionStringBuilder { DataSource = path, Pooling = false, Mode = SqliteOpenMode.ReadOnly }.ToString());

    /// <summary>Checks how the file is built, but not what its rows say: a damaged record is repaired when somebody needs it.</summary>
    static void Run(SqliteConnection connection)
    {
        using var command = connection.CreateCommand();
        command.CommandTimeout = 0;
        command.CommandText = "pragma ignore_check_constraints = on";
        command.ExecuteNonQuery();
        command.CommandText = "pragma quick_check(1)";
        if (command.ExecuteScalar() is string answer and not "ok") throw new SqliteException(answer, SQLitePCL.raw.SQLITE_CORRUPT);
    }

    void Watch(bool isSound)
    {
        while (!end.Wait(isSound ? pause : TimeSpan.Zero))
        {
            isSound = true;
            lock (reading) damage = Find();
            if (damage != null) transact(Tell);
        }
    }

    /// <summary>Throws the damage that was found, unless it was repaired meanwhile.</summary>
    void Tell()
    {
        if (damage != null) throw damage;
    }

    SqliteException? Find()
    {
        try
        {
            connection.Open();
            Run(connection);
            return null;
        }
        catch (SqliteException error)
        {
            return OpenFile.IsDamage(error) ? error : null;
        }
        finally
        {
            connection.Close();
        }
    }

    void Interrupt()
    {
        try
        {
            if (connection.Handle is { } running) SQLitePCL.raw.sqlite3_interrupt(running);
        }
        catch (ObjectDisposedException) { }
    }
}
