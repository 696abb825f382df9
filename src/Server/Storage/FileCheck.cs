using Microsoft.Data.Sqlite;

namespace Velmorra.Server.Storage;

/// <summary>Reads the whole file beside the running server, now and once a day: a disk may lose something at any time.</summary>
sealed class FileCheck : IDisposable
{
    static readonly TimeSpan pause = TimeSpan.FromDays(1), interval = TimeSpan.FromMilliseconds(20);

    readonly SqliteConnection connection;
    readonly Action<SqliteException> found;
    readonly ManualResetEventSlim end = new();
    readonly Thread thread;

    /// <param name="path">Of the file.</param>
    /// <param name="isSound">It was read just now.</param>
    /// <param name="found">Hears of damage, on another thread.</param>
    public FileCheck(string path, bool isSound, Action<SqliteException> found)
    {
        connection = Connect(path);
        this.found = found;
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
            SqliteException? damage = null;
            try
            {
                connection.Open();
                Run(connection);
            }
            catch (SqliteException error)
            {
                if (OpenFile.IsDamage(error)) damage = error;
            }
            connection.Close();
            if (damage != null) found(damage);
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
