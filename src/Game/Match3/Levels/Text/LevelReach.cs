using Velmorra.Engine;

namespace Module_3Match;

/// <summary>
/// Finds out which cells new pieces can reach. Pieces fall straight down, even through gaps, or slide one column aside, but not
/// above a gap.
/// </summary>
static class LevelReach
{
    /// <summary>The cells that stay empty for ever once their first piece has gone.</summary>
    public static IEnumerable<Int2> Unreachable(LevelBoard board)
    {
        var reached = board.Sources.ToHashSet();
        for (int y = board.Size.Y - 1; y >= 0; y--)
            for (int x = 0; x < board.Size.X; x++)
            {
                var place = new Int2(x, y);
                if (!board.IsOpen(place) || reached.Contains(place)) continue;
                if (reached.Contains(Above(place)) || Slides(place + (-1, 1)) || Slides(place + (1, 1))) reached.Add(place);
                else yield return place;
            }

        bool Slides(Int2 from) => reached.Contains(from) && !board.IsGap(from + (0, -1));

        Int2 Above(Int2 place)
        {
            do place += (0, 1);
            while (board.IsGap(place));
            return place;
        }
    }
}
