/*
 * Builds a skeleton of 60 parts as JSON text, plays eight looping animations on it and prints the
 * cost of a frame. The same room is timed first with the picture off and then with it on, so the
 * difference between the two figures is the drawing. The bytes are counted with the drawing still
 * on, for this thread only.
 */
using System.Text;
using Velmorra.Engine;
using Velmorra.Engine.Drawing;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.Skeletons;

namespace Velmorra.Bench;

/// <summary>What a frame of a story room with 60 moving parts costs, with and without the drawing, and what it allocates.</summary>
static class SkeletonCosts
{
    const int SlotCount = 60, TrackCount = 8;

    public static void Measure()
    {
        GameLoop.Reset();
        Picture.IsOn = false;
        var room = new Skeleton { Data = SkeletonData.Parse("Bench", Room()) };
        // The names "0" to "7" must match the animation keys that Room writes.
        for (int track = 0; track < TrackCount; track++) room.Play(track, $"{track}", loop: true);
        Scenes.Active.Children.Add(room);
        Sprites.WaitUntilReady();
        Figures.Tell("skeleton.room_us", Figures.Microseconds(() => GameLoop.Step()));
        Picture.IsOn = true;
        Figures.Tell("skeleton.room_drawn_us", Figures.Microseconds(() => GameLoop.Step()));
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < 1000; i++) GameLoop.Step();
        Figures.Tell("skeleton.room_bytes", (GC.GetAllocatedBytesForCurrentThread() - before) / 1000.0);
        GameLoop.Reset();
    }

    static string Room()
    {
        var parts = new StringBuilder();
        var animations = new StringBuilder();
        // Links the parts in chains of three: P1 names P0 and P2 names P1, while P3 names none and
        // begins the next chain. The first part gets no comma before it.
        for (int i = 0; i < SlotCount; i++)
            parts.Append($$"""{{(i == 0 ? "" : ",")}} "P{{i}}": { "show": "R", "at": [{{i * 10}}, 0]{{(i % 3 == 0 ? "" : $", \"in\": \"P{i - 1}\"")}} }""");
        for (int track = 0; track < TrackCount; track++)
        {
            // Deals the parts out by remainder, so no two tracks move the same part. Track 0 gets
            // P0, P8 and so on to P56, which makes eight parts, while track 4 gets seven.
            var moved = Enumerable.Range(0, SlotCount).Where(i => i % TrackCount == track).Select(i => $"\"P{i}\": [\"Sway\", \"Breathe\", \"Pulse\"]");
            animations.Append($$"""{{(track == 0 ? "" : ",")}} "{{track}}": { {{string.Join(',', moved)}} }""");
        }
        return $$"""{ "parts": { {{parts}} }, "animations": { {{animations}} } }""";
    }
}
