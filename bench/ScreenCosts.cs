using System.Diagnostics;
using System.Numerics;
using Velmorra.Engine;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.Input;
using Velmorra.Engine.UI;
using Velmorra.Gallery;

namespace Velmorra.Bench;

/// <summary>What it costs to open each screen of the game, to play its frames, and to let it rest. Only the worst is printed.</summary>
static class ScreenCosts
{
    /// <summary>How many frames a screen gets to open and come to rest.</summary>
    const int Entrance = 300;

    /// <summary>How often each frame is measured. The best time counts, since other programs can slow a frame down.</summary>
    const int Repeats = 8;

    const int Frames = 600;

    public static void Measure()
    {
        Tell("screens.open_ms", ScreenOpening.Measure);
        // Runs all screens once beforehand, so that the runtime has compiled their code.
        foreach (var screen in GalleryScene.All.Where(scene => scene.IsScreen)) SlowestFrame(screen);
        Tell("screens.frame_us", SlowestFrame);
        Tell("screens.rest_bytes", BytesAtRest);
        GameLoop.Reset();
    }

    static void Tell(string figure, Func<GalleryScene, double> measure)
    {
        var (value, name) = GalleryScene.All.Where(scene => scene.IsScreen).Select(screen => (measure(screen), screen.Name)).Max();
        Figures.Tell(figure, value, name);
    }

    /// <summary>Microseconds of the screen's slowest frame while all its lists scroll.</summary>
    static double SlowestFrame(GalleryScene screen)
    {
        var best = new double[Frames];
        Array.Fill(best, double.MaxValue);
        for (int repeat = 0; repeat < Repeats; repeat++)
        {
            Open(screen);
            ScrollView[] lists = [.. Scenes.Active.GetAll<ScrollView>(), .. Scenes.Persistent.GetAll<ScrollView>()];
            for (int i = 0; i < Frames; i++)
            {
                foreach (var list in lists) Scroll(list, down: i < Frames / 2);
                long start = Stopwatch.GetTimestamp();
                GameLoop.Step();
                best[i] = Math.Min(best[i], Stopwatch.GetElapsedTime(start).TotalMicroseconds);
            }
        }
        return best.Max();
    }

    /// <summary>Bytes that a resting screen allocates in a frame: the least of several tries, as some art may still be loading.</summary>
    static double BytesAtRest(GalleryScene screen)
    {
        Open(screen);
        return Enumerable.Range(0, 5).Min(static _ => BytesOfFrames());
    }

    static double BytesOfFrames()
    {
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < Frames; i++) GameLoop.Step();
        return (GC.GetAllocatedBytesForCurrentThread() - before) / (double)Frames;
    }

    static void Open(GalleryScene screen)
    {
        screen.Enter();
        for (int i = 0; i < Entrance; i++)
        {
            GameLoop.Step();
            Sprites.WaitUntilReady();
        }
    }

    static void Scroll(ScrollView list, bool down)
    {
        var middle = list.ToScreen(list.Corner + list.Size / 2);
        InputQueue.MoveTo(middle.X, middle.Y);
        InputQueue.Add(new(InputKind.Wheel, middle, Wheel: new Vector2(0, down ? -1 : 1)));
    }
}
