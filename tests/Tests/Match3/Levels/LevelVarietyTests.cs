/*
 * Compares the shipped levels with each other by shape, blockers and goals. Shipped loads them in
 * order and turns each into a Picture, which holds sets of places and goals. The first test
 * compares all pairs, also with one side mirrored, and the second only levels that follow each
 * other. Both collect the numbers of the offending levels, so a failure lists them together.
 */
using Module_3Match;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Storage;
using Xunit;

namespace Velmorra.Tests.Match3.Levels;

/// <summary>No shipped level looks like another one, and neighbours have different goals.</summary>
public class LevelVarietyTests : GameTest
{
    const double MostCells = 0.9, MostBlockers = 0.5;

    sealed record Picture(int Id, HashSet<Int2> Cells, HashSet<Int2> Blockers, HashSet<string> Goals)
    {
        public static Picture Of(GameJsonData level)
        {
            var map = level.ConvertToData();
            var places = from x in Enumerable.Range(0, map.size.X) from y in Enumerable.Range(0, map.size.Y) select new Int2(x, y);
            // A block counts with each cell of its initial shape, so a large one weighs as much as
            // it covers. Blocks that are common are left out.
            var blockers = from cell in map.blocks.Cast<SlotsBlockData>()
                           from block in cell.blocks.Select(key => key.GetNewBlock()!)
                           where !block.IsCommonBlock
                           from offset in block.InitialShape
                           select cell.index + offset;
            // Goals are kept without their numbers, so 20 red and 30 red are the same goal.
            return new(level.id, [.. places.Where(place => map.slots[place.X, place.Y] != "")],
                [.. blockers], [.. map.missions.Select(goal => $"{goal.id}:{goal.parameter}")]);
        }

        public Picture Mirrored()
        {
            // Cells and blockers are turned about the same axis, which keeps them in place to each
            // other. With 8 as the rightmost column, 2 becomes 6.
            int right = Cells.Max(cell => cell.X);
            return this with { Cells = Flip(Cells), Blockers = Flip(Blockers) };

            HashSet<Int2> Flip(HashSet<Int2> places) => [.. places.Select(place => new Int2(right - place.X, place.Y))];
        }

        /// <summary>
        /// Both shares must be exceeded. 60 common cells of 66 give 0.91 and are enough, but 5
        /// common blockers of 10 give just 0.5 and are not.
        /// </summary>
        public bool IsLike(Picture other) => Shared(Cells, other.Cells) > MostCells && Shared(Blockers, other.Blockers) > MostBlockers;

        /// <summary>
        /// Divides the common places by those in either set. The 1 avoids a division by zero, so
        /// two levels without blockers share 0 and are not alike.
        /// </summary>
        static double Shared(HashSet<Int2> some, HashSet<Int2> others) => (double)some.Intersect(others).Count() / Math.Max(1, some.Union(others).Count());
    }

    static List<Picture> Shipped()
    {
        AppFolders.Use(writableFolder: AppFolders.Writable);
        return [.. Enumerable.Range(1, 999).Select(MapDataLoader.Load).TakeWhile(level => level != null).Select(level => Picture.Of(level!))];
    }

    [Fact]
    public void NoTwoLevelsLookAlikeEvenMirrored()
    {
        var levels = Shipped();
        var alike =
            from first in levels
            from second in levels
            where first.Id < second.Id && (first.IsLike(second) || first.Mirrored().IsLike(second))
            select $"{first.Id} and {second.Id}";

        Assert.Empty(alike);
    }

    [Fact]
    public void NeighboursNeverHaveTheSameGoals()
    {
        var levels = Shipped();

        Assert.Empty(levels.Zip(levels.Skip(1)).Where(pair => pair.First.Goals.SetEquals(pair.Second.Goals))
            .Select(pair => $"{pair.First.Id} and {pair.Second.Id}"));
    }
}
