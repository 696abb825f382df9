using System.Globalization;
using System.Text.RegularExpressions;

namespace Module_3Match;

/// <summary>
/// The blocks that fall in. Colours, as in "colours red, green 12", also fill the board at the start and never run out; the number
/// is a weight, 10 if none is given. Drops, as in "drops vase 2 weight 3 at most 6", only come later.
/// </summary>
sealed partial class LevelDrops
{
    const int CommonWeight = 10, Unlimited = -1;

    readonly OrderedDictionary<BlockKey, (int Weight, int Most, bool AtStart)> table = [];

    [GeneratedRegex(@"^(?<block>.+?)( weight (?<weight>\d+))?( at most (?<most>\d+))?$")]
    private static partial Regex Drop();

    public void AddColours(LevelEntry entry)
    {
        foreach (var item in entry.Items)
        {
            var words = item.Split(' ');
            var colour = BlockWords.Block(words[0], entry.Line);
            if (colour is not Block_Normal) throw entry.Wrong($"\"{words[0]}\" is no colour");
            Add(entry, colour, words.Length == 1 ? CommonWeight : LevelTextNumber.Read(words[1], entry), Unlimited, true);
        }
    }

    public void AddDrops(LevelEntry entry)
    {
        foreach (var item in entry.Items)
        {
            var drop = Drop().Match(item);
            Add(entry, BlockWords.Block(drop.Groups["block"].Value, entry.Line), Number("weight", 1, least: 0), Number("most", Unlimited, least: 1), false);

            int Number(string group, int without, int least) =>
                drop.Groups[group] is { Success: true, Value: var digits } ? LevelTextNumber.Read(digits, entry, least) : without;
        }
    }

    void Add(LevelEntry entry, Block block, int weight, int most, bool atStart)
    {
        if (!table.TryAdd(new(block), (weight, most, atStart))) throw entry.Wrong($"\"{BlockKey.ToString(block)}\" stands there twice");
    }

    public string Keys => string.Join('-', table.Keys);

    public string Table => string.Join(',', table.Select(drop => string.Create(CultureInfo.InvariantCulture,
        $"{drop.Key}:{drop.Value.Weight}:{drop.Value.Most}:{(drop.Value.AtStart ? 1 : 0)}")));
}

static class LevelTextNumber
{
    public static int Read(string text, LevelEntry entry, int least = 1) =>
        int.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out int number) && number >= least ? number
            : throw entry.Wrong($"\"{text}\" is no whole number above {least - 1}");
}
