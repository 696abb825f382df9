using System.Diagnostics;
using System.Text.Json;
using Module_3Match;
using Velmorra.Tools;

namespace Velmorra.Balance;

/// <summary>One game to play; no player, and the simple one, or a newcomer.</summary>
sealed record Game(string File, int Seed, int Moves, int GiftStep, AITesterManager.AIType? Player, bool IsNewcomer);

/// <summary>
/// A game's state is global, so games played side by side need a process each: this program, started again. It lives on and
/// takes game after game, a line of JSON each way.
/// </summary>
sealed class Helper : IDisposable
{
    public const string Argument = "play";

    /// <summary>The longest games take seconds; one that never comes back hangs within a frame.</summary>
    static readonly TimeSpan patience = TimeSpan.FromMinutes(2);

    readonly Process process = Process.Start(new ProcessStartInfo(Environment.ProcessPath!, [Argument])
    {
        RedirectStandardInput = true,
        RedirectStandardOutput = true,
    })!;

    /// <summary>In the helper, until nobody asks for more.</summary>
    public static void Serve()
    {
        var answers = Console.Out;
        Console.SetOut(TextWriter.Null);
        while (Console.ReadLine() is { } line)
        {
            var game = JsonSerializer.Deserialize<Game>(line)!;
            var level = LevelFile.Read(game.File);
            level.moves = game.Moves;
            answers.WriteLine(JsonSerializer.Serialize(game.Player is { } player ? HeadlessTester.Play(level, game.Seed, player, game.GiftStep)
                : SimplePlayer.Play(level, game.Seed, game.IsNewcomer, game.GiftStep)));
        }
    }

    /// <summary>No answer when the game has brought the helper down, or holds it for ever.</summary>
    public PlayedLevel? Play(Game game)
    {
        process.StandardInput.WriteLine(JsonSerializer.Serialize(game));
        var answer = process.StandardOutput.ReadLineAsync();
        return answer.Wait(patience) && answer.Result is { } line ? JsonSerializer.Deserialize<PlayedLevel>(line) : null;
    }

    public void Dispose()
    {
        process.StandardInput.Close();
        if (!process.WaitForExit(1000)) process.Kill();
        process.Dispose();
    }
}
