/*
 * Plays thirty random levels to their end and checks that a resting board allocates no memory. The
 * seed picks the goal and the refill, and one Random drawn from it decides the board and the
 * player's choices. EveryLevelEnds steps single frames, waits until the board rests and then lets
 * Move act. RandomBoard first replaces things that would not fit their place.
 */
using Module_3Match;
using Velmorra.Engine;
using Velmorra.Engine.Input;
using Xunit;

namespace Velmorra.Tests.Match3;

/// <summary>Whatever stands on a board and whatever the player does: each level comes to its end.</summary>
public class SettleTests : BoardTest
{
    const string Things = "RGBYPRGBYPRGBYPRGBYPT,;~~##%-|2341234567890ADEHJKQU!=&*^+CF>M<L()@$VWXZ_1S`I{}/\\[";
    static readonly string[] goals = ["O1::1", "N:R:12", "N:B:30,O1::3", "S1::2,S2::1", "F2::20", "O1::99", "O24::1,O18::3", "O43::4,O8::4,O23::1", "O41::3,O5::2,O27::1", "O29::2,O13::1", "O47::2,O20::1", "V1::4,V3::2,O17::2", "O36::1,F1::2,O40::1,V1::1", "V2::1", "O19::4,O16::3", "O6::4,N:O:3", "O35::1,O44::3", "O3::2,O25::1", "O44::4,O29::2"];

    [Theory]
    [MemberData(nameof(Seeds))]
    public void EveryLevelEnds(int seed)
    {
        var random = new Random(seed);
        var errors = new List<string>();
        Log.Written += (text, _, type) => { if (type is LogType.Error or LogType.Exception) errors.Add(text); };
        // Thirty seeds over nineteen goals use each goal at least once. Every third seed plays
        // without refill.
        Play(RandomBoard(random), goals[seed % goals.Length], moves: 6, seed, refill: seed % 3 != 0);
        int idle = 0;
        for (int frame = 0; frame < 60 * 120; frame++)
        {
            GameLoop.Step();
            // An impatient player taps, at any moment, to skip the final show.
            if (Level.state == InGameManager.GameState.Stop && seed % 4 == 0 && random.Next(100) == 0) Tap();
            bool rests = Board.workingActivates.Count == 0 && Board.IsBoardStable();
            // One busy frame sets the count back to zero, so a move or the final check needs 30
            // restful frames in a row. A short pause within a cascade therefore does not pass for
            // the end.
            idle = rests ? idle + 1 : 0;
            if (idle < 30) continue;
            if (Level.state == InGameManager.GameState.Stop)
            {
                Assert.Empty(errors);
                return;
            }
            // When Move finds nothing, idle keeps growing and the next frame tries again, which
            // leaves the board time to shuffle or to end the level.
            if (Level.state == InGameManager.GameState.Play && Move(random)) idle = 0;
        }
        Assert.Fail($"{Level.state}, at work: {string.Join(", ", Board.workingActivates)}\n{Picture()}");
    }

    /// <summary>
    /// Measures the frames between the first check for a board without moves and the first hint: both of these allocate.
    /// </summary>
    [Fact]
    public void ABoardAtRestAllocatesNothing()
    {
        Play(["RGBYPRGB", "YPRGBYPR", "R%B2PR-B", "YPRGBYPR", "rgbYP3GB"], refill: true);
        Settle();
        Frames(60);
        long before = GC.GetAllocatedBytesForCurrentThread();
        Frames(100);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }

    public static TheoryData<int> Seeds => [.. Enumerable.Range(1, 30)];

    static string[] RandomBoard(Random random)
    {
        int width = random.Next(3, 10), height = random.Next(3, 10);
        // The spread draws each sign once. A lazy query would draw new ones whenever Fits looked
        // at a neighbour.
        string[] rows = [.. Enumerable.Range(0, height).Select(_ => string.Concat(Enumerable.Range(0, width).Select(_ => Sign())))];
        return [.. rows.Select((row, y) => string.Concat(row.Select((sign, x) => Fits(sign, x, y) ? sign : 'R')))];

        char Sign() => random.Next(12) == 0 ? ' ' : Things[random.Next(Things.Length)];

        // Rows count downwards and part.Y upwards, hence the minus. A missing row gives null, a
        // missing column '\0' and a hole a blank; a thing that reaches into any of these becomes
        // R.
        bool Fits(char sign, int x, int y) => new SlotsBlockData((x, y), Block(sign)).blocks.SelectMany(key => key.GetNewBlock()!.InitialShape)
            .All(part => rows.ElementAtOrDefault(y - part.Y)?.ElementAtOrDefault(x + part.X) is not (null or ' ' or '\0'));
    }

    static void Tap()
    {
        InputQueue.Press(1, 1);
        InputQueue.Release(1, 1);
    }

    /// <summary>Uses a booster, taps a special piece, or makes any swap that counts; false when there is none.</summary>
    static bool Move(Random random)
    {
        if (random.Next(8) == 0)
        {
            var target = Board.slotList[random.Next(Board.slotList.Count)];
            return Board.CreateBooster(target.index, (Booster.Type)random.Next(4)) != null;
        }
        var cells = Board.slotList.OrderBy(_ => random.Next()).ToList();
        foreach (var cell in cells)
        {
            // The die can pass over a piece that could be tapped, so a false result does not prove
            // that no move is left.
            if (random.Next(3) == 0 && cell.IsSearchable() && cell.IsCrushableOnUserInput())
            {
                cell.info.OnClick();
                return true;
            }
            foreach (var next in cell.connectedSlots.Cardinals)
            {
                if (Level.SwapAssistant!.GetSwapInfoWithFakeSwap(cell, next) == null) continue;
                Board.Run(Level.SwapAssistant.Swap(cell, next));
                return true;
            }
        }
        return false;
    }
}
