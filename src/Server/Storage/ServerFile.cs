using Microsoft.Data.Sqlite;
using Velmorra.Engine.Storage;

namespace Velmorra.Server.Storage;

/// <summary>Where the server's file lies, which nobody but this server writes to, and how it is opened and mended.</summary>
sealed class ServerFile : IDisposable
{
    readonly string tables, mending;
    readonly Action<string> report;
    readonly FileStream? hold;

    /// <summary>Throws an <see cref="IOException"/> while another server has the file.</summary>
    public ServerFile(string path, IEnumerable<Service> services, Action<string> report)
    {
        (Path, this.report) = (path, report);
        (tables, mending) = (string.Concat(services.Select(static service => service.Tables)), string.Concat(services.Select(static service => service.Mending)));
        Directory.CreateDirectory(System.IO.Path.GetDirectoryName(path)!);
        try
        {
            hold = new(path + ".lock", FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
        }
        catch (Exception error) when (HeldFile.Is(error))
        {
            throw new IOException($"{path} is in use by another server.", error);
        }
        // Why nothing can be written here, SQLite will say of the file itself.
        catch (Exception error) when (error is IOException or UnauthorizedAccessException) { }
    }

    public string Path { get; }

    /// <summary>The last server closed it: nobody has to read it all before the first request. Whoever is killed or loses power leaves something behind.</summary>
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
