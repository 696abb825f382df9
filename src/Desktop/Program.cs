using System.Diagnostics;
using System.Globalization;
using Velmorra.App;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.Sound;
using Velmorra.Engine.Storage;
using Velmorra.Engine;
using Velmorra.Net;
using Velmorra.Platform;
using Velmorra.Server;

CultureInfo.DefaultThreadCurrentCulture = CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;

NativeHeap.ShareAmongThreads();
if (args is ["--data", var folder]) AppFolders.Use(writableFolder: folder);
try { Play(); }
catch (Exception error)
{
    GameWindow.ShowError("Velmorra", $"The game can't start. {error.Message}");
    throw;
}
if (AppSignals.IsRestarting && Environment.ProcessPath is { } program) Process.Start(program, args).Dispose();

static void Play()
{
    using var only = OnlyGame.Take(AppFolders.Writable);
    if (only == null) return;
    using var server = new ServerBeside();
    using var window = new GameWindow("Velmorra") { IsCalled = only.TakeCall };
    using var sound = new SoundDevice(SampleRate.Hertz, Audio.Mix);
    // In the first frame, where all of the game runs.
    MainThread.Post(() => GameStart.Open(server.Address));
    MainThread.Post(GameStart.MakeReady);
    window.Run();
    Transport.Settle(TimeSpan.FromSeconds(1));
}
