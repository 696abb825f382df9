using Velmorra.Load;

namespace Velmorra.Bench;

/// <summary>How fast a server with thousands of players answers while a hundred play in a hurry. "tools/Load" tells more.</summary>
static class ServerLoad
{
    static readonly Crowd crowd = new(Players: 5_000, Teams: 500, Active: 100, Haste: 5);
    static readonly TimeSpan start = TimeSpan.FromSeconds(3), play = TimeSpan.FromSeconds(30);

    public static void Measure() => Run().GetAwaiter().GetResult();

    static async Task Run()
    {
        using var run = await LoadRun.Begin(crowd, static _ => { });
        await run.LogInAll(start);
        await run.Play(play);
        foreach (string fault in run.Faults) Console.Error.WriteLine(fault);
        Figures.Tell("server.save_ms", run.SaveWait);
        Figures.Tell("server.slowest_ms", run.Answers.Slowest.Wait, run.Answers.Slowest.Path);
        Figures.Tell("server.ranking_kb", run.LargestRanking);
    }
}
