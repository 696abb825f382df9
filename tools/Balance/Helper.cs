using System.Diagnostics;
using System.Text.Json;
using Module_3Match;
using Velmorra.Tools;

namespace Velmorra.Balance;

/// <summary>A game's state is global, so games played side by side need a process each: this program, started again.</summary>
static class Helper
{
    public const string Argument = "play";

    /// <summary>In the helper: one line of JSON for each seed.</summary>
    public static void Play(string file, int[] numbers)
    {
        var (first, count, moves) = (numbers[0], numbers[1], numbers[2]);
        var level = LevelTextFile.Read(file);
        if (moves > 0) level.moves = moves;
        for (int seed = first; seed < first + count; seed++) Console.WriteLine(JsonSerializer.Serialize(SimplePlayer.Play(level, seed)));
    }

    public static List<PlayedLevel> PlayAll(string file, int seeds, int moves)
    {
        int helpers = Math.Min(seeds, Environment.ProcessorCount);
        var shares = Enumerable.Range(0, helpers).Select(i => (First: seeds * i / helpers + 1, End: seeds * (i + 1) / helpers + 1));
        var running = shares.Select(share => Start(file, share.First, share.End - share.First, moves)).ToList();
        return [.. running.SelectMany(Results)];
    }

    static Process Start(string file, params int[] numbers) => Process.Start(new ProcessStartInfo(Environment.ProcessPath!, [Argument, file, .. numbers.Select(number => $"{number}")])
    {
        RedirectStandardOutput = true,
    })!;

    static IEnumerable<PlayedLevel> Results(Process helper)
    {
        using (helper)
        {
            while (helper.StandardOutput.ReadLine() is { } line)
                if (line.StartsWith('{')) yield return JsonSerializer.Deserialize<PlayedLevel>(line)!;
            helper.WaitForExit();
            if (helper.ExitCode != 0) throw new InvalidOperationException($"A helper ended with {helper.ExitCode}");
        }
    }
}
