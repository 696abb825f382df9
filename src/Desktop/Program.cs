/*
 * Starts the desktop game, shows any error that escapes and returns 1 for it, otherwise 0. Play
 * holds the single-instance claim, the server, the window and the sound until the window's loop
 * ends.
 */
using System.Diagnostics;
using System.Globalization;
using Velmorra.App;
using Velmorra.Engine;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.Sound;
using Velmorra.Engine.Storage;
using Velmorra.Net;
using Velmorra.Platform;
using Velmorra.Server;

CultureInfo.DefaultThreadCurrentCulture = CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;

Terminal.Join();
NativeHeap.ShareAmongThreads();
try
{
    AppFolders.Use(args);
    Play();
}
catch (Exception error)
{
    MessageBox.Show(error);
    return 1;
}
// By now Play has disposed of its claim on the writable folder, so the new process can take it.
if (AppSignals.IsRestarting && Environment.ProcessPath is { } program) Process.Start(program, args).Dispose();
return 0;

static void Play()
{
    using var only = OnlyGame.Take(AppFolders.Writable);
    // Another game holds the folder, so this process ends quietly with 0.
    if (only == null) return;
    Preferences.Open();
    using var server = new ServerBeside();
    using var window = new GameWindow("Velmorra") { IsCalled = only.TakeCall };
    using var sound = new SoundDevice(SampleRate.Hertz, Audio.Mix);
    // The game starts on the main thread, in the first frame.
    MainThread.Post(() => Vital.Do(() => GameStart.Open(server.Address)));
    MainThread.Post(GameStart.MakeReady);
    window.Run();
    // Comes before the last flush and while the server still runs, as it is disposed of only when
    // Play returns.
    Transport.Settle(TimeSpan.FromSeconds(1));
    if (Preferences.TakeRefusal() is { } file) MessageBox.Show("Save_Refused_Last", file);
    Preferences.FlushAtLast();
}
