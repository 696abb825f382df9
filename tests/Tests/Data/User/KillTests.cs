using System.Diagnostics;
using Velmorra.Data;
using Velmorra.Engine.Storage;
using Velmorra.Tests.Storage;
using Xunit;
using Xunit.Abstractions;

namespace Velmorra.Tests.Data.User;

/// <summary>Kills the program at random moments. The environment variable VELMORRA_KILLS says how often.</summary>
public class KillTests(ITestOutputHelper output) : GameTest
{
    static int Kills => int.TryParse(Environment.GetEnvironmentVariable("VELMORRA_KILLS"), out var kills) ? kills : 10;

    [Fact]
    public void AKillLosesNothingThatWasSaved()
    {
        using var folders = new TemporaryFolders();
        var (saved, level) = (0, 1);
        for (var kill = 0; kill < Kills; kill++)
        {
            var told = PlayAndKill(TimeSpan.FromMilliseconds(Random.Shared.Next(60)));
            saved += told.Count;
            Preferences.Reset();
            var record = PlayerDataManager.GetLocalUserData();

            Assert.Empty(Directory.GetFiles(AppFolders.Writable, "*.damaged"));
            Assert.False(Preferences.Has("UserData.damaged"));
            Assert.True(record.gid >= told.Append(level).Max(), $"Kill {kill}: level {record.gid} after {told.LastOrDefault()}");
            Assert.True(EagerPlayer.IsComplete(record), $"Kill {kill}: {Preferences.GetString("UserData")}");
            level = record.gid;
        }
        output.WriteLine($"{Kills} kills, {saved} saves, level {level}");
    }

    /// <summary>
    /// Starts the player's process, and kills it this long after its first finished save. Returns the levels that the player has
    /// printed.
    /// </summary>
    static List<int> PlayAndKill(TimeSpan delay)
    {
        using var player = Process.Start(new ProcessStartInfo(Environment.GetEnvironmentVariable("DOTNET_HOST_PATH") ?? "dotnet")
        {
            ArgumentList = { typeof(KillTests).Assembly.Location, "play", AppFolders.Writable },
            RedirectStandardOutput = true,
        })!;
        var first = player.StandardOutput.ReadLine();
        Thread.Sleep(delay);
        player.Kill();
        var rest = player.StandardOutput.ReadToEnd();
        player.WaitForExit();
        // A line without its end was cut by the kill.
        return [.. $"{first}\n{rest}".Split('\n')[..^1].Where(line => line != "").Select(int.Parse)];
    }
}
