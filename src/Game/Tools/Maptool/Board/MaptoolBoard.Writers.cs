using System.Globalization;

namespace Module_3Match;

/// <summary>The board as the texts of a level record: column by column, each from the bottom up.</summary>
public sealed partial class MaptoolBoard
{
    public string GetSlotData() => Write((x, y) => slots.GetValueOrDefault((x, y))?.SlotInfo.SlotID);

    /// <summary>The blocks in each cell. A large one is written in its anchor cell only.</summary>
    public string GetBlockData() => Write((x, y) => !blocks.TryGetValue((x, y), out var layers) ? ""
        : string.Join('|', layers.Values.Where(block => block.Pos == (x, y)).Select(block => BlockKey.ToString(block.BlockInfo))));

    string Write(Func<int, int, string?> cell) =>
        string.Join(',', from x in Enumerable.Range(0, Width) from y in Enumerable.Range(0, Height) select cell(x, y));

    /// <summary>
    /// Which pieces of the level's list each drop point may drop, and which it drops first. Drop points that drop nothing are
    /// left out.
    /// </summary>
    public string GetGeneratorData(IEnumerable<string> totalList)
    {
        var all = totalList.ToList();
        return string.Join(',',
            from entry in dropPoints
            let allowed = all.Except(entry.Value.excludeBlockParams).ToList()
            where allowed.Count > 0
            let presets = entry.Value.presetParams
            select string.Create(CultureInfo.InvariantCulture, $"{entry.Key.X}:{entry.Key.Y}-{string.Join('-', allowed)}")
                + (presets.Count > 0 ? $"|{string.Join('-', presets)}" : ""));
    }
}
