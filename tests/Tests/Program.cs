using Velmorra.Tests.Data.User;

namespace Velmorra.Tests;

/// <summary>
/// Test runners load this program as a library. Tests start it as a process that they can kill. Developers start it to play a
/// journey, a diary or a month.
/// </summary>
static class Program
{
    static void Main(string[] args)
    {
        if (args is ["play", var folder]) EagerPlayer.PlayUntilKilled(folder);
        else if (args is ["past", var level, var player]) Journey.Past.Write(player, int.Parse(level));
        else if (args is ["diary", var first, var days, var stay, var pictures, ..])
            new Journey.Diary(int.Parse(first), pictures, DateTimeOffset.Parse($"{(args.Length > 5 ? args[5] : "2026-03-02")}T18:00Z"))
                .Write(int.Parse(days), float.Parse(stay));
        else if (args is ["month", var wins, ..]) new Journey.Month(int.Parse(wins)).Live(args.Length > 2 ? int.Parse(args[2]) : 30);
        else if (args is ["journey", var seed, var sessions, var minutes, ..])
        {
            using var journey = new Journey.Journey(int.Parse(seed), hasServer: !args.Contains("offline"), isDrawn: args.Contains("drawn"),
                args[^2] == "from" ? int.Parse(args[^1]) : 1)
            {
                IsUnlucky = args.Contains("unlucky"), Tell = Console.WriteLine,
            };
            journey.Play(int.Parse(sessions), float.Parse(minutes));
        }
    }
}
