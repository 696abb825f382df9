using Microsoft.Data.Sqlite;
using Velmorra.Engine.Storage;

namespace Velmorra.Server.Storage;

/// <summary>The server's database file: keeps other servers away from it, opens it and repairs it.</summary>
sealed class ServerFile : IDisposable
{
    readonly string tables, mending;
    readonly Action<string> report;
    readonly FileStream? hold;

    /// <summary>Reserves the file for this server. Throws an <see cref="IOException"/> if another server has it.</summary>
    public ServerFile(string path, IEnumerable<Service> services, Action<string> report)
    {
        (Path, this.report) = (path, report);
        (tables, mending) = (string.Concat(services.Select(static service => service.Tables)),
            string.Concat(services.Select(static service => service.Mending)));
        Directory.CreateDirectory(System.IO.Path.GetDirectoryName(path)!);
        try
        {
            hold = new(path + ".lock", FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
        }
        catch (Exception error) when (HeldFile.Is(error))
        {
            throw new IOException($"{path} is in use by another server.", error);
        }
        // The server can run without the lock file. If nothing can be written here, SQLite reports the reason when it opens the database.
        catch (Exception error) when (error is IOException or UnauthorizedAccessException) { }
    }

    public string Path { get; }

    /// <summary>
    /// Whether the last server closed the file properly. If so, the file needn't be checked before the first request. A server that was
    /// killed or lost power leaves a second file (-wal) behind.
    /// </summary>
    public bool WasClosed { get; private set; }

    public OpenFile Open()
    {
        DamagedFile.Finish(Path);
        WasClosed = !File.Exists(Path + "-wal");
        try
        {
            var file = new OpenFile(Path, tables);
            if (WasClosed) return file;
            using (file) FileCheck.Run(Path);
            return new(Path, tables);
        }
        catch (SqliteException error) when (OpenFile.IsDamage(error))
        {
            return Mend();
        }
    }

    public OpenFile Mend()
    {
        report(DamagedFile.Mend(Path, path => new(path, tables), mending));
        return new(Path, tables);
    }

    public void Dispose() => hold?.Dispose();
}
