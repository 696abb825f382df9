using System.Diagnostics;
using System.Text.Json;
using Module_3Match;
using Velmorra.Tools;

namespace Velmorra.Balance;

/// <summary>A game to be played. Without a scripted player, the simple one plays it, as a casual player or a newcomer.</summary>
sealed record Game(string File, int Seed, int Moves, int GiftStep, AITesterManager.AIType? Player, bool IsNewcomer);

/// <summary>
/// A process that plays one game after another, so that several can be played at a time: a game's state is global. The process
/// is this program, started again. It gets each game as a line of JSON, and answers with another.
/// </summary>
sealed class Helper : IDisposable
{
    public const string Argument = "play";

    /// <summary>How long to wait for the result of a game. The longest take seconds, so one that takes more than this hangs.</summary>
    static readonly TimeSpan patience = TimeSpan.FromMinutes(2);

    readonly Process process = Process.Start(new ProcessStartInfo(Environment.ProcessPath!, [Argument])
    {
        RedirectStandardInput = true,
        RedirectStandardOutput = true,
    })!;

    /// <summary>Runs in the helper process: plays each game that comes in, until the input ends.</summary>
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

    /// <summary>Has the process play a game. Null if the game has crashed the process, or hangs.</summary>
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
