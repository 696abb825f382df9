using Microsoft.Data.Sqlite;

namespace Velmorra.Server.Storage;

/// <summary>
/// Checks the whole database file for damage at the start and once a day, while the server is running. A disk may lose data at any time.
/// </summary>
sealed class FileCheck : IDisposable
{
    static readonly TimeSpan pause = TimeSpan.FromDays(1), interval = TimeSpan.FromMilliseconds(20);

    readonly SqliteConnection connection;
    readonly Func<Action, Task> transact;
    readonly ManualResetEventSlim end = new();
    readonly Lock reading = new();
    readonly Thread thread;

    /// <summary>The damage that the last check has found. Null if there was none, or if it is repaired.</summary>
    SqliteException? damage;

    /// <param name="path">The database file.</param>
    /// <param name="isSound">Whether the file was checked just now. If so, the first check waits for a day.</param>
    /// <param name="transact">Runs an action as a transaction. If the action throws a damage error, the file is repaired.</param>
    public FileCheck(string path, bool isSound, Func<Action, Task> transact)
    {
        connection = Connect(path);
        this.transact = transact;
        thread = new(() => Watch(isSound)) { IsBackground = true, Name = nameof(FileCheck), Priority = ThreadPriority.Lowest };
        thread.Start();
    }

    /// <summary>Checks the whole file now. Throws a <see cref="SqliteException"/> if it is damaged.</summary>
    public static void Run(string path)
    {
        using var connection = Connect(path);
        connection.Open();
        Run(connection);
    }

    /// <summary>
    /// Repairs the file while no check is reading it, because Windows can't move a file that is being read. A running check is stopped.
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

    /// <summary>
    /// Checks the structure of the file, but not the content of the rows. A damaged record is repaired when somebody needs it.
    /// </summary>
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

    /// <summary>Throws the error for the damage that was found, unless the damage was repaired meanwhile.</summary>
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
