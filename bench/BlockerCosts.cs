using System.Diagnostics;
using Module_3Match;
using Velmorra.Engine;
using Velmorra.Tools;

namespace Velmorra.Bench;

/// <summary>
/// Measures the slowest frame after a time bomb has hit every cell of a full board of 9 x 9, until all pieces have settled. Prints
/// the median of several blasts.
/// </summary>
static class BlockerCosts
{
    const int WarmUp = 20, Rounds = 31;

    public static void Measure()
    {
        PlayCosts.Start();
        for (int i = 0; i < WarmUp; i++) Blast();
        Figures.Tell("blockers.slowest_ms", Enumerable.Range(0, Rounds).Select(_ => Blast()).Order().ElementAt(Rounds / 2));
        GameLoop.Reset();
    }

    static double Blast()
    {
        var board = BoardManager.Instance;
        while (!HeadlessLevel.Rests) GameLoop.Step();
        var cell = board.GetSlot((4, 4))!;
        foreach (var place in new Block_Boom().InitialShape) board.GetSlot(cell.index + place)!.Blocks[Layer.Block]?.Delete(isActivateCollect: false);
        board.CreateBlock(cell.index, new BlockKey("O45", "1"));
        GameLoop.Step();

        cell.info.OnCrush(new(null, specialCrush: true));
        double slowest = 0;
        while (!HeadlessLevel.Rests)
        {
            long start = Stopwatch.GetTimestamp();
            GameLoop.Step();
            slowest = Math.Max(slowest, Stopwatch.GetElapsedTime(start).TotalMilliseconds);
        }
        return slowest;
    }
}
