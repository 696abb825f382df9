using System.Diagnostics;
using System.Numerics;
using Velmorra.Engine;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.Input;
using Velmorra.Engine.UI;
using Velmorra.Gallery;

namespace Velmorra.Bench;

/// <summary>What the screens of the game cost. The worst of them stands for all.</summary>
static class ScreenCosts
{
    /// <summary>A screen has come to rest after so many frames.</summary>
    const int Entrance = 300;

    /// <summary>Every frame is played so often, and its best time counts: the others were spent on something else.</summary>
    const int Repeats = 8;

    const int Frames = 600;

    public static void Measure()
    {
        Tell("screens.open_ms", ScreenOpening.Measure);
        // The first time around the machine code is still in the making; many frames later it is what players have.
        foreach (var screen in GalleryScene.All.Where(scene => scene.IsScreen)) DearestFrame(screen);
        Tell("screens.frame_us", DearestFrame);
        Tell("screens.rest_bytes", BytesAtRest);
        GameLoop.Reset();
    }

    static void Tell(string figure, Func<GalleryScene, double> measure)
    {
        var (value, name) = GalleryScene.All.Where(scene => scene.IsScreen).Select(screen => (measure(screen), screen.Name)).Max();
        Figures.Tell(figure, value, name);
    }

    /// <summary>In microseconds, while every list that there is scrolls.</summary>
    static double DearestFrame(GalleryScene screen)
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

    /// <summary>The best of a few times: the home may still fetch what the next level needs, or hear from the network.</summary>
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
