using Velmorra.Engine;
using Velmorra.Engine.Drawing;
using Velmorra.Engine.Graphics;

namespace Velmorra.Bench;

/// <summary>
/// How long a frame takes without graphics calls, with an empty scene and with 400 turning sprites; and how many bytes it allocates
/// while 400 sprites rest.
/// </summary>
static class FrameCosts
{
    const int Frames = 1000;

    sealed class Turning : Component, IUpdate
    {
        public void Update() => Object.Rotation += 1;
    }

    public static void Measure()
    {
        GameLoop.Reset();
        Figures.Tell("frame.empty_us", Figures.Microseconds(Step));

        Fill(turning: false);
        Figures.Microseconds(Step);
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < Frames; i++) Step();
        Figures.Tell("frame.rest_bytes", (GC.GetAllocatedBytesForCurrentThread() - before) / (double)Frames);

        Fill(turning: true);
        Figures.Tell("draw.cpu_us", Figures.Microseconds(Step));
        GameLoop.Reset();
    }

    static void Step() => GameLoop.Step();

    static void Fill(bool turning)
    {
        GameLoop.Reset();
        for (int i = 0; i < 400; i++)
        {
            var sprite = new SpriteRenderer("R") { X = i % 20 * 36 - 342, Y = i / 20 * 64 - 608 };
            if (turning) sprite.Components.Add(new Turning());
            Scenes.Active.Children.Add(sprite);
        }
        Sprites.WaitUntilReady();
    }
}
