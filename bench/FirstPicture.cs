using System.Diagnostics;
using Velmorra.App;
using Velmorra.Engine;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.Sound;
using Velmorra.Engine.Storage;
using Velmorra.Framework;
using Velmorra.Net;
using Velmorra.Platform;
using Velmorra.Server;

namespace Velmorra.Bench;

/// <summary>
/// How long a new player waits for the first picture with the title in it, and for the scene after it, from the start of the
/// process; and how much memory the process takes up then. The game starts as it does for players, with a server beside it.
/// </summary>
static class FirstPicture
{
    public const string Argument = "first-picture", Onwards = "next-scene", Memory = "memory";

    public static void Measure()
    {
        FreshProcess.Measure("start.first_frame_ms", Argument);
        FreshProcess.Measure("start.next_scene_ms", Onwards, starts: 3);
        FreshProcess.Measure("start.memory_mb", Memory, starts: 3);
    }

    public static double Draw() => Start(picture =>
    {
        using var drawn = picture.Take();
        return FreshProcess.Age;
    });

    /// <summary>
    /// Milliseconds from the start of the process until the title gives way to the next scene. Frames are played in real time.
    /// </summary>
    public static double UntilNextScene() => Start(static picture =>
    {
        PlayUntil(static () => SceneControlManager.Instance.IsChanging, picture);
        return NetworkManager.token != null ? FreshProcess.Age : throw new InvalidOperationException("nobody is logged in");
    });

    /// <summary>The process's megabytes in the scene after the title, once the lobby's music is made.</summary>
    public static double Megabytes() => Start(static picture =>
    {
        PlayUntil(static () => SceneControlManager.Instance.IsChanging, picture);
        var music = Audio.PrepareMusic("BGM_LOBBY");
        PlayUntil(() => music.IsCompleted && Sprites.Ready && !SceneControlManager.Instance.IsChanging, picture);
        return Environment.WorkingSet >> 20;
    });

    static void PlayUntil(Func<bool> isThere, OffscreenPicture picture)
    {
        var clock = Stopwatch.StartNew();
        while (!isThere())
        {
            Thread.Sleep(10);
            GameLoop.Run(clock.Elapsed);
            clock.Restart();
            picture.Prepare();
        }
    }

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
