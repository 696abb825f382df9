using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Storage;

namespace Velmorra.Server;

/// <summary>The small server that runs beside the game, unless the settings name another. The game never waits for it.</summary>
public sealed class ServerBeside : IDisposable
{
    static readonly TimeSpan patience = TimeSpan.FromSeconds(1);

    readonly Task<GameServer?> server;

    public ServerBeside()
    {
        var options = ServerOptions.Of(AppFolders.Writable, AppFolders.Assets, GameSettings.Current) with { Port = 0, Report = Log.Error };
        server = GameSettings.Current.gameServer == "" ? Task.Run(() => Start(options)) : Task.FromResult<GameServer?>(null);
        Address = Find();
    }

    /// <summary>Null where there is none.</summary>
    public Task<Uri?> Address { get; }

    async Task<Uri?> Find() => GameSettings.Current.gameServer is { Length: > 0 } named ? new(named) : (await server)?.Address;

    static async Task<GameServer?> Start(ServerOptions options)
    {
        try
        {
            return await GameServer.Start(options);
        }
        catch (Exception error)
        {
            Log.Warning($"The game goes on without a server. {error.Message}");
            return null;
        }
    }

    public void Dispose()
    {
        if (server is { IsCompletedSuccessfully: true, Result: { } running }) running.DisposeAsync().AsTask().Wait(patience);
    }
}
