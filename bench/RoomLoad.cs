using System.Diagnostics;
using Velmorra.Engine;
using Velmorra.Story;

namespace Velmorra.Bench;

/// <summary>How long the player waits for the next room of the story, until all its pictures are loaded.</summary>
static class RoomLoad
{
    public const string Argument = "room-load";

    public static void Measure() => FreshProcess.Measure("room.load_ms", Argument);

    public static double LoadSecondRoom()
    {
        Load(1);
        var clock = Stopwatch.StartNew();
        Load(2);
        return clock.Elapsed.TotalMilliseconds;
    }

    static void Load(int episode)
    {
        var room = EpisodeResourceLoader.LoadEpisodeAsync(episode);
        while (!room.IsCompleted)
        {
            GameLoop.Step();
            Thread.Sleep(1);
        }
        room.GetAwaiter().GetResult();
    }
}
