using Microsoft.Data.Sqlite;
using Velmorra.Engine.Storage;
using Velmorra.Server;

namespace Velmorra.Tests.Journey;

/// <summary>The game's server, which can be stopped and started again at the same address.</summary>
sealed class Host(string folder, TimeProvider clock, Action<string> report)
{
    readonly string backup = folder + ".backup";
    GameServer? server;

    public bool IsUp => server != null;

    /// <summary>Where the server is reached; null until its first start.</summary>
    public Uri? Address { get; private set; }

    public void Start()
    {
        while (server == null)
        {
            // This port is below those that the system gives to outgoing connections. Such a connection could take the server's
            // port while the server is down.
            int port = Address?.Port ?? Random.Shared.Next(20_000, 30_000);
            try
            {
                server = GameServer.Start(new()
                {
                    IsOwn = true, Folder = folder, Assets = AppFolders.Shipped, Port = port, Clock = clock, Report = report,
                }).GetAwaiter().GetResult();
            }
            catch (IOException) when (Address == null) { }
        }
        Address = server.Address;
    }

    public void Stop()
    {
        server?.DisposeAsync().AsTask().Wait();
        server = null;
    }

    /// <summary>Deletes the server's data, and starts it again without any.</summary>
    public void LoseFile()
    {
        Stop();
        Directory.Delete(folder, recursive: true);
        Start();
    }

    /// <summary>Makes a backup of the server's data, while the server runs.</summary>
    public void BackUp()
    {
        File.Delete(backup);
        Execute($"vacuum into '{backup}'");
    }

    /// <summary>Replaces the server's data with the last backup, if there is one.</summary>
    public void Restore()
    {
        if (!File.Exists(backup)) return;
        Stop();
        string file = Path.Combine(folder, GameServer.FileName);
        File.Delete(file + "-wal");
        File.Copy(backup, file, overwrite: true);
        Start();
    }

    /// <summary>Runs this SQL on the server's data. The server stops for it and starts again.</summary>
    public void Write(string sql)
    {
        Stop();
        Execute(sql);
        Start();
    }

    void Execute(string sql)
    {
        using var data = new SqliteConnection($"Data Source={Path.Combine(folder, GameServer.FileName)};Pooling=False");
        data.Open();
        using var command = data.CreateCommand();
        command.CommandText = sql;
        command.ExecuteNonQuery();
    }
}
