using System.Diagnostics;
using Module_3Match;
using Velmorra.Data;

namespace Velmorra.Bench;

/// <summary>How many games of level 12 the scripted player finishes in a second, with eight processes playing side by side.</summary>
static class TesterPace
{
    public const string Argument = "tester";

    const int Processes = 8, WarmUp = 20, Games = 60;

    public static void Measure() =>
        Figures.Tell("tester.games_per_second", Enumerable.Range(0, Processes)
            .AsParallel().WithDegreeOfParallelism(Processes).Sum(_ => FreshProcess.Middle([Argument], starts: 1)));

    /// <summary>How many games one process plays in a second.</summary>
    public static double Play()
    {
        var level = MapDataLoader.Load(12)!;
        for (int seed = 0; seed < WarmUp; seed++) HeadlessTester.Play(level, seed, AITesterManager.AIType.Smart);
        long start = Stopwatch.GetTimestamp();
        for (int seed = 0; seed < Games; seed++) HeadlessTester.Play(level, seed, AITesterManager.AIType.Smart);
        return Games / Stopwatch.GetElapsedTime(start).TotalSeconds;
    }
}
