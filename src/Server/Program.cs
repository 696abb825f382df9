/*
 * Runs the game server until SIGINT or SIGTERM arrives, then disposes of it and exits with 0. An
 * exception on the way prints its message and gives exit code 1.
 */
using System.Globalization;
using System.Runtime.InteropServices;
using Velmorra.Data;
using Velmorra.Engine.Storage;
using Velmorra.Server;

CultureInfo.DefaultThreadCurrentCulture = CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;

try
{
    AppFolders.Use(args);
    var options = ServerOptions.Of(AppFolders.Writable, AppFolders.Assets, GameSettings.Current) with { Report = Console.Error.WriteLine };
    await using var server = await GameServer.Start(options);
    Console.WriteLine($"Listening at {server.Address}, with {Path.Combine(options.Folder, GameServer.FileName)}");
    await UntilEnded();
    return 0;
}
catch (Exception error)
{
    Console.Error.WriteLine(error.Message);
    return 1;
}

static async Task UntilEnded()
{
    var ended = new TaskCompletionSource();
    using var interrupt = PosixSignalRegistration.Create(PosixSignal.SIGINT, End);
    using var terminate = PosixSignalRegistration.Create(PosixSignal.SIGTERM, End);
    await ended.Task;

    void End(PosixSignalContext signal)
    {
        // Cancels the signal's default action, which would end the process before the server is
        // disposed.
        signal.Cancel = true;
        // A second signal can arrive, and SetResult would throw then.
        ended.TrySetResult();
    }
}
