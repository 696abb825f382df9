using Module_3Match;
using Velmorra.Engine;
using static Module_3Match.InGameManager;

namespace Velmorra.Tools;

/// <summary>How a game by a simple or scripted player went.</summary>
/// <param name="MovesMade">How many moves the player made. After a simple player's loss, this and the moves left are 0.</param>
/// <param name="Asked">How many blocks the goals asked for in all.</param>
/// <param name="Lacks">How many of them were still missing at the end.</param>
/// <param name="Untaught">How many moves of the lesson were never shown, as a cascade had spoilt them.</param>
/// <param name="Trouble">What went wrong: an error, or a level that never came to its end. Empty if all went well.</param>
public sealed record PlayedLevel(bool IsWon, int MovesMade, int MovesLeft, int Asked, int Lacks, int Shuffles, int Untaught, float Seconds, string Trouble = "")
{
    /// <summary>The game as a row of the scripted players' table. Empty for a simple player's game.</summary>
    public string Row { get; init; } = "";

    /// <summary>How many blocks the goals still asked for: at the start and after each move. Empty for a scripted player's game.</summary>
    public int[] Open { get; init; } = [];
}

/// <summary>Plays a level as a casual player or a newcomer would. If the level has a lesson, makes the taught moves first.</summary>
public sealed class SimplePlayer(bool isNewcomer)
{
    const float Patience = 60, Rest = 0.1f, GiftPatience = 2;

    static InGameManager Level => InGameManager.Instance;

    readonly List<string> errors = [];
    readonly List<int> open = [];
    TutorialInfo? obeyed;
    int asked, shuffles, movesMade, movesLeft, untaught;

    static int Remaining => Level.missions.Sum(goal => Math.Max(0, goal.count));

    public static PlayedLevel Play(GameJsonData record, int seed, bool isNewcomer = false, int giftStep = 0)
    {
        try
        {
            HeadlessLevel.Start(record, seed, giftStep);
            return new SimplePlayer(isNewcomer).PlayToTheEnd();
        }
        catch (Exception error)
        {
            return new(false, 0, 0, 0, 0, 0, 0, 0, error.ToString());
        }
    }

    PlayedLevel PlayToTheEnd()
    {
        Log.Written += (text, _, type) => { if (type is LogType.Error or LogType.Exception) errors.Add(text); };
        Level.AddEvent(EventType.Shuffle, _ => shuffles++);
        Level.AddEvent(EventType.StateChange, _ => { if (Level.state == GameState.Success) (movesMade, movesLeft) = (Level.move.Total, Level.move.Count); });
        asked = Remaining;
        untaught = Level.TutorialAssistant?.TutorialList.Count ?? 0;
        float waited = 0, rested = 0;
        while (waited < Patience)
        {
            GameLoop.Step();
            waited += Time.Delta;
            rested = HeadlessLevel.Rests || Level.state == GameState.Stop && Level.IsGameStoppable() ? rested + Time.Delta : 0;
            if (rested < (HeadlessLevel.AwaitsGifts ? GiftPatience : Rest)) continue;
            while (open.Count <= Level.move.Total) open.Add(Remaining);
            if (Level.state == GameState.Stop) return Result();
            if (Level.state == GameState.Play && Move()) waited = rested = 0;
        }
        errors.Add($"stuck in {Level.state}, at work: {string.Join(", ", BoardManager.Instance.workingActivates)}");
        return Result();
    }

    PlayedLevel Result() =>
        new(Level.isSuccess, movesMade, movesLeft, asked, Remaining, shuffles, untaught, Time.Now, string.Join("; ", errors.Distinct())) { Open = [.. open] };

    /// <summary>Makes the next move. False if there is none at the moment, so that the player has to wait.</summary>
    bool Move()
    {
        if (Level.TutorialAssistant is { IsActive: true } tutorial) return tutorial.CurrentTutorial is { } step && Obey(step);

        if ((isNewcomer ? NewcomerMove.Find() : CasualMove.Find()) is not var (from, to)) return false;
        if (from == to) from.info.OnClick();
        else HeadlessLevel.Swap(from, to);
        return true;
    }

    bool Obey(TutorialInfo step)
    {
        if (step == obeyed) throw new InvalidOperationException($"the taught move {step} does nothing");
        obeyed = step;
        untaught--;
        var start = BoardManager.Instance.GetSlot(step.startSlot)!;
        if (step.Way is { } way) HeadlessLevel.Swap(start, start.connectedSlots[way]!);
        else if (step.type == TutorialInfo.MoveType.X) Level.TutorialAssistant!.Hide();
        else if (!Level.TutorialAssistant!.UseTaughtBooster()) start.info.OnClick();
        return true;
    }
}
