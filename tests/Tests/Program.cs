using Velmorra.Tests.Data.User;

namespace Velmorra.Tests;

/// <summary>Test runners load this program as a library; tests start it again to have a process to kill.</summary>
static class Program
{
    static void Main(string[] args)
    {
        if (args is ["play", var folder]) EagerPlayer.PlayUntilKilled(folder);
        else if (args is ["journey", var seed, var sessions, ..]) Travel(int.Parse(seed), int.Parse(sessions), isOffline: args.Contains("offline"), isDrawn: args.Contains("drawn"));
    }

    static void Travel(int seed, int sessions, bool isOffline, bool isDrawn)
    {
        using var journey = new Journey.Journey(seed, !isOffline, isDrawn) { Tell = Console.WriteLine };
        journey.Play(sessions);
    }
}
