using Microsoft.Data.Sqlite;
using Velmorra.Engine.Storage;
using Velmorra.Server;

namespace Velmorra.Tests.Journey;

/// <summary>The server with its folder. Whenever it is up, it is found in the same place.</summary>
sealed class Host(string folder, TimeProvider clock, Action<string> report)
{
    GameServer? server;

    public bool IsUp => server != null;

    /// <summary>Null until it was up for the first time.</summary>
    public Uri? Address { get; private set; }

    public void Start()
    {
        while (server == null)
        {
            // None of those that connections get for themselves, or one might have it while the server is down.
            int port = Address?.Port ?? Random.Shared.Next(20_000, 30_000);
            try { server = GameServer.Start(new() { IsOwn = true, Folder = folder, Assets = AppFolders.Shipped, Port = port, Clock = clock, Report = report }).GetAwaiter().GetResult(); }
            catch (IOException) when (Address == null) { }
        }
        Address = server.Address;
    }

    public void Stop()
    {
        server?.DisposeAsync().AsTask().Wait();
        server = null;
    }

    /// <summary>It goes on empty.</summary>
    public void LoseFile()
    {
        Stop();
        Directory.Delete(folder, recursive: true);
        Start();
    }

    /// <summary>Into its file.</summary>
    public void Write(string sql)
    {
        Stop();
        using (var data = new SqliteConnection($"Data Source={Path.Combine(folder, GameServer.FileName)};Pooling=False"))
        {
            data.Open();
            using var command = data.CreateCommand();
            command.CommandText = sql;
            command.ExecuteNonQuery();
        }
        Start();
    }
}
