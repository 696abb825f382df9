using System.Diagnostics;
using Velmorra.App;
using Velmorra.Engine;
using Velmorra.Engine.Storage;
using Velmorra.Framework;
using Velmorra.Net;
using Velmorra.Platform;
using Velmorra.Server;

namespace Velmorra.Bench;

/// <summary>
/// How long a new player waits for the first picture with the title in it, and for the scene after it, from the start of the
/// process. The game starts as it does for players, with a server beside it.
/// </summary>
static class FirstPicture
{
    public const string Argument = "first-picture", Onwards = "next-scene";

    public static void Measure()
    {
        FreshProcess.Measure("start.first_frame_ms", Argument);
        FreshProcess.Measure("start.next_scene_ms", Onwards, starts: 3);
    }

    public static double Draw() => Start(picture =>
    {
        using var drawn = picture.Take();
        return FreshProcess.Age;
    });

    /// <summary>
    /// Milliseconds from the start of the process until the title gives way to the next scene. Frames are played in real time.
    /// </summary>
    public static double UntilNextScene() => Start(picture =>
    {
        var clock = Stopwatch.StartNew();
        while (!SceneControlManager.Instance.IsChanging)
        {
            Thread.Sleep(10);
            GameLoop.Run(clock.Elapsed);
            clock.Restart();
            picture.Prepare();
        }
        return NetworkManager.token != null ? FreshProcess.Age : throw new InvalidOperationException("nobody is logged in");
    });

    static double Start(Func<OffscreenPicture, double> measure)
    {
        var folder = Directory.CreateTempSubdirectory("velmorra-bench-");
        AppFolders.Use(folder.FullName);
        try
        {
            using var server = new ServerBeside();
            using var picture = new OffscreenPicture(720, 1280);
            MainThread.Post(() => GameStart.Open(server.Address));
            MainThread.Post(GameStart.MakeReady);
            GameLoop.Step();
            GameLoop.Step();
            return measure(picture);
        }
        finally
        {
            folder.Delete(recursive: true);
        }
    }
}
