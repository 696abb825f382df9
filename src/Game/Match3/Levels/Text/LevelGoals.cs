/*
 * Turns the goals entry into the comma-separated "key:count" list of the level's record. Read
 * first splits each item into words, count and block, because the checks for doubles and for
 * raised goals need all goals together. Only then does Count compare each number with what
 * GoalSupply finds on the map.
 */
using System.Globalization;

namespace Module_3Match;

/// <summary>"goals red 20, box all": what to collect, and how many. Only goals that can be reached pass.</summary>
static class LevelGoals
{
    const string All = "all";

    public static string ToRecord(LevelEntry entry, MapData map)
    {
        var goals = Array.ConvertAll(entry.Items, item => Read(item, entry));
        // Compared by CollectKey and not by the words, so two different names for the same
        // collected thing clash too.
        if (goals.GroupBy(goal => goal.Block.CollectKey).FirstOrDefault(same => same.Count() > 1) is { } twice)
            throw entry.Wrong($"two goals count \"{twice.Last().Words}\"");
        return string.Join(',', goals.Select(goal => string.Create(CultureInfo.InvariantCulture, $"{goal.Key}:{Count(goal)}")));

        int Count((string Words, string Count, BlockKey Key, Block Block) goal)
        {
            int most = GoalSupply.Most(goal.Block, map);
            if (goal.Count != All)
            {
                int count = LevelTextNumber.Read(goal.Count, entry);
                return count <= most ? count : throw entry.Wrong($"\"{goal.Words} {goal.Count}\" can't be reached: there are {most}");
            }
            if (most == int.MaxValue) throw entry.Wrong($"\"{goal.Words}\": there is no end of them; say how many");
            bool isRaised = GoalSupply.IsRaised(goal.Block, goals.Select(other => other.Block));
            // For "all", a supply of 0 passes only if IsRaised holds for this block among the
            // level's goals; the record then says 0.
            return most > 0 || isRaised ? most : throw entry.Wrong($"\"{goal.Words}\" can't be reached: there are none");
        }
    }

    static (string Words, string Count, BlockKey Key, Block Block) Read(string item, LevelEntry entry)
    {
        // The last space parts the count from the name, so a name may hold spaces: "big box 2"
        // gives "big box" and "2".
        int last = item.LastIndexOf(' ');
        if (last < 0) throw entry.Wrong($"\"{item}\": how many? A number, or \"{All}\"");
        var words = item[..last];
        var key = BlockWords.Goal(words, entry.Line);
        var block = key.GetNewBlock()!;
        return block.IsHideFromMissionRegister ? throw entry.Wrong($"\"{words}\" is no goal: name what comes out of it")
            : (words, item[(last + 1)..], key, block);
    }
}
