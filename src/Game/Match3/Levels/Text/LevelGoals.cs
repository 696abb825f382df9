using System.Globalization;

namespace Module_3Match;

/// <summary>"goals red 20, box all": what to collect, and how many. Only goals that can be reached pass.</summary>
static class LevelGoals
{
    const string All = "all";

    public static string ToRecord(LevelEntry entry, LevelBoard board, LevelDrops drops)
    {
        var keys = new HashSet<string>();
        return string.Join(',', entry.Items.Select(item =>
        {
            int last = item.LastIndexOf(' ');
            if (last < 0) throw entry.Wrong($"\"{item}\": how many? A number, or \"{All}\"");
            var key = BlockWords.Kind(item[..last], entry.Line);
            var block = key.GetNewBlock()!;
            if (!keys.Add(block.CollectKey)) throw entry.Wrong($"two goals count \"{item[..last]}\"");

            int most = Most(block, board, drops);
            if (item[last..] == " " + All && most is > 0 and < int.MaxValue) return Text(key, most);
            int count = LevelTextNumber.Read(item[(last + 1)..], entry);
            return count <= most ? Text(key, count) : throw entry.Wrong($"\"{item}\" can't be reached: there are {most}");
        }));
    }

    static string Text(BlockKey key, int count) => string.Create(CultureInfo.InvariantCulture, $"{key}:{count}");

    /// <summary>Special pieces are made without end; paint spreads to every open cell.</summary>
    static int Most(Block goal, LevelBoard board, LevelDrops drops)
    {
        var same = board.Blocks.Where(block => block.CollectKey == goal.CollectKey).ToList();
        if (goal is SpecialBlock || drops.MostOf(goal.CollectKey) is int.MaxValue) return int.MaxValue;
        if (goal.IsSpread) return same.Count == 0 ? 0 : board.OpenCells - same.Count;
        int made = board.Blocks.Select(block => block.GenerateAdvanceBlockIdInfo())
            .Where(later => later.Key.GetNewBlock()?.CollectKey == goal.CollectKey).Sum(later => later.Count);
        return same.Count + made + drops.MostOf(goal.CollectKey);
    }
}
