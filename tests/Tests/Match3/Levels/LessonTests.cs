/*
 * Plays the tutorial steps of the shipped levels through simulated touches and checks that nothing
 * but the taught move gets through. Taught loads the levels that have lessons, and HeadlessLevel
 * starts each with several seeds. For each step the first test tries the wrong touches, compares
 * step and move count, then does the right thing and waits for the next step. The second test
 * plays nothing: it only asks what the first taught swap would make.
 */
using Module_3Match;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Storage;
using Velmorra.Tools;
using Xunit;

namespace Velmorra.Tests.Match3.Levels;

/// <summary>The lessons of the shipped levels, played by touch.</summary>
public class LessonTests : BoardTest
{
    /// <summary>
    /// A tap, a drag right and a drag up. Started from all cells, they reach each pair of
    /// neighbours once.
    /// </summary>
    static readonly Int2[] ways = [(0, 0), (1, 0), (0, 1)];

    static TutorialAssistant Tutorial => Level.TutorialAssistant!;

    /// <summary>A player who tries every other touch first can't spoil a lesson, and is never left without a move.</summary>
    [Fact]
    public void OnlyTheTaughtMovesGoThroughAndThenTheLevelIsFree()
    {
        // Counts the games played, so that the test can't pass on an empty list of levels.
        int lessons = 0;
        foreach (var level in Taught())
            for (int seed = 1; seed <= 3; seed++, lessons++)
            {
                HeadlessLevel.Start(level, seed);
                foreach (var step in Tutorial.TutorialList.ToList())
                {
                    WaitUntil(() => Tutorial.CurrentTutorial != null, $"level {level.id}: {step.text} is never shown");
                    Assert.Same(step, Tutorial.CurrentTutorial);
                    int moves = Level.move.Count;
                    if (step.type != TutorialInfo.MoveType.X) TouchEverythingElse(step);
                    else Frames(40);
                    // The wrong touches, or the mere waiting in a step of type X, must neither
                    // finish the step nor use up a move.
                    Assert.Equal((step, moves), (Tutorial.CurrentTutorial, Level.move.Count));

                    if (step.UsedBooster is { } booster) Strike(step, booster);
                    else Touch(step.startSlot, WayOf(step));
                    // Steps of type X and boosters cost no move, others cost one: from 20 moves,
                    // 20 or 19 must be left.
                    int left = step.type == TutorialInfo.MoveType.X || step.UsedBooster != null ? moves : moves - 1;
                    WaitUntil(() => Tutorial.CurrentTutorial != step && Level.move.Count == left, $"level {level.id}: {step.text} can't be done");
                }
                WaitUntil(() => HeadlessLevel.Rests, $"level {level.id} doesn't come to rest");
                Assert.False(Tutorial.IsActive);
                Assert.NotEmpty(Level.HintAssistant!.GetHintList().hints);
            }
        Assert.True(lessons > 0);
    }

    /// <summary>
    /// The lesson's text names what the first move makes. The random pieces beside the match must never turn it into something
    /// else.
    /// </summary>
    [Fact]
    public void TheFirstTaughtMatchMakesTheSameInEveryGame()
    {
        List<string> faults = [];
        foreach (var level in Taught())
        {
            HashSet<string> made = [];
            for (int seed = 1; seed <= 60; seed++)
            {
                HeadlessLevel.Start(level, seed);
                // A level without a step that has a direction leaves the set empty and so counts
                // as faultless.
                if (Tutorial.TutorialList.Find(step => step.Way != null) is not { Way: { } way } step) break;
                var start = Board.GetSlot(step.startSlot)!;
                var swap = Level.SwapAssistant!.GetSwapInfoWithFakeSwap(start, start.connectedSlots[way])!;
                // A plain match adds an empty text. A second, different entry within the 60 games
                // makes the level a fault.
                made.Add($"{swap.matchA?.blockID}{swap.matchB?.blockID}");
            }
            if (made.Count > 1) faults.Add($"level {level.id}: {string.Join(" or ", made.Select(kind => kind == "" ? "a plain match" : kind))}");
        }
        Assert.Empty(faults);
    }

    static List<GameJsonData> Taught()
    {
        AppFolders.Use(writableFolder: AppFolders.Writable);
        // Stops at the first number without a level, so levels after a gap are not seen.
        var levels = Enumerable.Range(1, 999).Select(MapDataLoader.Load).TakeWhile(level => level != null);
        return [.. levels.OfType<GameJsonData>().Where(level => level.tutorials != "")];
    }

    static Int2 WayOf(TutorialInfo step) => step.Way is { } way ? Directions.DirectionToVector2Int(way) : (0, 0);

    /// <summary>
    /// Compares cells as sets, so the taught pair is left out whichever end the drag starts from.
    /// If (3, 1) to the left is taught, the drag from (2, 1) to the right is skipped, but taps on
    /// both cells are still tried.
    /// </summary>
    static void TouchEverythingElse(TutorialInfo step)
    {
        Int2[] taught = [step.startSlot, step.startSlot + WayOf(step)];
        foreach (var cell in Board.slotList)
            foreach (var way in ways)
                if (Board.GetSlot(cell.index + way) != null && !taught.ToHashSet().SetEquals([cell.index, cell.index + way])) Touch(cell.index, way);
        // Gives a touch that was wrongly accepted time to show before the caller compares.
        Frames(30);
    }

    static void Strike(TutorialInfo step, Booster.Type booster)
    {
        Assert.NotNull(Board.CreateBooster(step.startSlot, booster));
        Tutorial.Hide();
    }

    static void Touch(Int2 cell, Int2 way)
    {
        var end = cell + way;
        Drag((cell.X, cell.Y), (end.X, end.Y));
        Frames(1);
    }

    /// <summary>
    /// Steps at most 1200 frames and then asks the condition once more, so the condition must not
    /// change anything itself.
    /// </summary>
    static void WaitUntil(Func<bool> condition, string otherwise)
    {
        for (int i = 0; i < 1200 && !condition(); i++) GameLoop.Step();
        Assert.True(condition(), otherwise);
    }
}
