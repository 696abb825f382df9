using Velmorra.Tests.Data.User;

namespace Velmorra.Tests;

/// <summary>Test runners load this program as a library; tests start it again to have a process to kill.</summary>
static class Program
{
    static void Main(string[] args)
    {
        if (args is ["play", var folder]) EagerPlayer.PlayUntilKilled(folder);
        else if (args is ["past", var level, var player]) Journey.Past.Write(player, int.Parse(level));
        else if (args is ["journey", var seed, var sessions, var minutes, ..])
        {
            using var journey = new Journey.Journey(int.Parse(seed), hasServer: !args.Contains("offline"), isDrawn: args.Contains("drawn"), args[^2] == "from" ? int.Parse(args[^1]) : 1) { Tell = Console.WriteLine };
            journey.Play(int.Parse(sessions), float.Parse(minutes));
        }
    }
}
