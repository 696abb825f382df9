using Microsoft.Data.Sqlite;

namespace Velmorra.Server.Storage;

/// <summary>Reads the whole file beside the running server, now and once a day: a disk may lose something at any time.</summary>
sealed class FileCheck : IDisposable
{
    static readonly TimeSpan pause = TimeSpan.FromDays(1), interval = TimeSpan.FromMilliseconds(20);

    readonly SqliteConnection connection;
    readonly Func<Action, Task> transact;
    readonly ManualResetEventSlim end = new();
    readonly Lock reading = new();
    readonly Thread thread;

    /// <summary>Null once it is mended.</summary>
    SqliteException? damage;

    /// <param name="path">Of the file.</param>
    /// <param name="isSound">It was read just now.</param>
    /// <param name="transact">A transaction that throws damage has the file mended.</param>
    public FileCheck(string path, bool isSound, Func<Action, Task> transact)
    {
        connection = Connect(path);
        this.transact = transact;
        thread = new(() => Watch(isSound)) { IsBackground = true, Name = nameof(FileCheck), Priority = ThreadPriority.Lowest };
        thread.Start();
    }

    /// <summary>Throws a <see cref="SqliteException"/> for damage.</summary>
    public static void Run(string path)
    {
        using var connection = Connect(path);
        connection.Open();
        Run(connection);
    }

    /// <summary>Nobody can move a file away that is being read, at least on Windows. What a check under way would still have found is mended too.</summary>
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

    static SqliteConnection Connect(string path) => new(new SqliteConnectionStringBuilder { DataSource = path, Pooling = false, Mode = SqliteOpenMode.ReadOnly }.ToString());

    /// <summary>What a single row says is its owner's business.</summary>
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

    /// <summary>Somebody else may have met it before.</summary>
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
