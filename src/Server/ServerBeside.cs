using System.Net;
using Microsoft.Data.Sqlite;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Storage;

namespace Velmorra.Server;

/// <summary>The small server that runs beside the game, unless the settings name another server. The game never waits for it.</summary>
public sealed class ServerBeside : IDisposable
{
    static readonly TimeSpan patience = TimeSpan.FromSeconds(1);

    readonly Task<GameServer?> server;

    public ServerBeside()
    {
        var (settings, folder, assets) = (GameSettings.Current, AppFolders.Writable, AppFolders.Assets);
        server = settings.gameServer == "" ? Task.Run(() => Start(folder, assets, settings)) : Task.FromResult<GameServer?>(null);
        Address = settings.gameServer == "" ? FindOwn() : Task.FromResult(Read(settings.gameServer));
    }

    /// <summary>The address of the server that the game uses. Null if there is no server.</summary>
    public Task<Uri?> Address { get; }

    async Task<Uri?> FindOwn() => (await server)?.Address;

    static Uri? Read(string named)
    {
        if (Uri.TryCreate(named.TrimEnd('/') + "/", UriKind.Absolute, out var address) && address.Scheme is "http" or "https") return address;
        Log.Error($"The game goes on without a server. The setting gameServer is no web address: {named}");
        return null;
    }

    static async Task<GameServer?> Start(string folder, string assets, GameSettings settings)
    {
        try
        {
            var options = ServerOptions.Of(folder, assets, settings);
            return await GameServer.Start(options with { IsOwn = true, Address = $"{IPAddress.Loopback}", Port = 0, Report = Log.Error });
        }
        catch (Exception error)
        {
            Log.Warning($"The game goes on without a server. {error.Message}");
            // The file belongs to another user, for example because the game was once started as root.
            if (error.InnerException is SqliteException { SqliteErrorCode: SQLitePCL.raw.SQLITE_CANTOPEN or SQLitePCL.raw.SQLITE_READONLY })
                DamagedFiles.ReportHeld(Path.Combine(folder, GameServer.FileName));
            return null;
        }
    }

    public void Dispose()
    {
        if (server is { IsCompletedSuccessfully: true, Result: { } running }) running.DisposeAsync().AsTask().Wait(patience);
    }
}
