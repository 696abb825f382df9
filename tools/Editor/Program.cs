using System.Globalization;
using System.Reflection;
using Module_3Match;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Sound;
using Velmorra.Engine.Storage;
using Velmorra.Platform;
using Velmorra.Server;

CultureInfo.DefaultThreadCurrentCulture = CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;

// The editor has a folder of its own, because a game may run at the same time, and two programs can't share the usual folder.
AppFolders.Use(Path.Combine(AppFolders.Writable, "editor"));
string levels = Assembly.GetExecutingAssembly().GetCustomAttributes<AssemblyMetadataAttribute>().First(data => data.Key == "Levels").Value!;
GameServer? server = null;
if (GameSettings.Current.serverURL == "")
{
    try
    {
        server = GameServer.Start(new()
        {
            IsOwn = true, Folder = AppFolders.Writable, Assets = AppFolders.Assets, Levels = levels, Port = 0, Report = Log.Error,
        }).GetAwaiter().GetResult();
        GameSettings.Current.serverURL = server.Address.ToString();
    }
    catch (IOException error)
    {
        Console.Error.WriteLine($"Is another editor open? {error.Message}");
        return 1;
    }
}

// The window takes its shape from this size.
Screen.SetSize(MaptoolScene.Size.X, MaptoolScene.Size.Y);
using var window = new GameWindow("Velmorra levels");
using var sound = new SoundDevice(SampleRate.Hertz, Audio.Mix);
MainThread.Post(() => Scenes.Active.Children.Add(MaptoolScene.Build()));
window.Run();
server?.DisposeAsync().AsTask().Wait(TimeSpan.FromSeconds(1));
return 0;
