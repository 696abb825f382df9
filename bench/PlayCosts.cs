/*
 * Plays a full board without a window and prints what its start, its moves and its rest cost.
 * Measure times the start, plays a warm-up and then the measured frames on the same board, and
 * lets it settle before it times resting frames. Play makes a random move whenever the board
 * rests. BlockerCosts uses Start to get the same board.
 */
using System.Diagnostics;
using Module_3Match;
using Velmorra.Engine;
using Velmorra.Tools;

namespace Velmorra.Bench;

/// <summary>What a full board of 9 x 9 costs without drawing: to start, at rest, and while random moves are played on it.</summary>
static class PlayCosts
{
    /// <summary>
    /// The two must differ, because Play knows the warm-up by its number of frames.
    /// </summary>
    const int WarmUp = 20_000, Frames = 30_000;

    static readonly GameJsonData level = LevelTextFile.Parse(1, """
        moves    999999
        colours  red, green, blue, yellow, purple
        goals    red 999999
        board

        """ + string.Concat(Enumerable.Repeat("  . . . . . . . . .\n", 9)));

    public static void Measure()
    {
        Figures.Tell("level.start_ms", Figures.Microseconds(() => Start(), rounds: 40, runs: 1, warmUp: 60) / 1000);
        Start();
        Play(WarmUp);
        Play(Frames);

        while (!HeadlessLevel.Rests) GameLoop.Step();
        // Turned off so that a hint can't disturb the resting board while it is measured.
        InGameManager.Instance.HintAssistant!.isHintOn = false;
        Figures.Tell("board.settled_us", Figures.Microseconds(() => GameLoop.Step()));
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < 1000; i++) GameLoop.Step();
        Figures.Tell("board.settled_bytes", (GC.GetAllocatedBytesForCurrentThread() - before) / 1000.0);
        GameLoop.Reset();
    }

    public static void Start() => HeadlessLevel.Start(level, 1);

    static void Play(int frames)
    {
        var random = new Random(1);
        var times = new double[frames];
        long bytes = 0;
        int moving = 0;
        for (int i = 0; i < frames; i++)
        {
            bool rests = HeadlessLevel.Rests;
            // The move is made before the clock and the byte count are read, so neither includes
            // the search for it.
            if (rests) Move(random);
            long before = GC.GetAllocatedBytesForCurrentThread(), start = Stopwatch.GetTimestamp();
            GameLoop.Step();
            times[i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
            // Frames that began at rest count in the times but not in the bytes, which are
            // averaged over moving frames only.
            if (rests) continue;
            bytes += GC.GetAllocatedBytesForCurrentThread() - before;
            moving++;
        }
        if (frames == WarmUp) return;
        // At 60 frames a second, 30,000 frames are 500 seconds of play. If they took 2 seconds to
        // compute, this prints 250.
        Figures.Tell("play.seconds_per_second", frames / 60.0 / (times.Sum() / 1000));
        // Takes the slowest frame of each thousand and prints the median of these 30, at index 15,
        // so a single hiccup doesn't decide the figure.
        Figures.Tell("play.slowest_ms", times.Chunk(1000).Select(thousand => thousand.Max()).Order().ElementAt(frames / 2000));
        Figures.Tell("play.cascade_bytes", bytes / (double)moving);
    }

    /// <summary>
    /// Tries up to 1,000 random cells and makes no move if none of them allows one.
    /// </summary>
    static void Move(Random random)
    {
        var cells = BoardManager.Instance.slotList;
        for (int tries = 0; tries < 1000; tries++)
        {
            var cell = cells[random.Next(cells.Count)];
            if (cell.IsCrushableOnUserInput())
            {
                cell.info.OnClick();
                return;
            }
            // Up and right are enough, since any two neighbours are reached from the lower or left
            // one. At the edge there may be no neighbour, and the check below must then return
            // null.
            var next = cell.connectedSlots[random.Next(2) == 0 ? Direction.Up : Direction.Right];
            if (InGameManager.Instance.SwapAssistant!.GetSwapInfoWithFakeSwap(cell, next) == null) continue;
            HeadlessLevel.Swap(cell, next!);
            return;
        }
    }
}
