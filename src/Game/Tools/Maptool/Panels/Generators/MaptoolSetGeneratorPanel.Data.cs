namespace Module_3Match;

/// <summary>Gives what the panel shows, as a level stores it. Each call returns a new collection, which the caller may keep.</summary>
public sealed partial class MaptoolSetGeneratorPanel
{
    /// <summary>The keys of all kinds that fall into the level, in the order of the list.</summary>
    public HashSet<string> GetTotalList() => [.. infoList.Select(info => BlockKey.ToString(info.BlockInfo))];

    public HashSet<string> GetBlockExcludeList() => [.. infoList.Where(info => !info.isActive).Select(info => BlockKey.ToString(info.BlockInfo))];

    public List<string> GetGeneratorPresetData() => [.. presetList.Select(info => BlockKey.ToString(info.BlockInfo))];

    /// <summary>The whole list as a level stores it, like "N:R:10:-1:1,O3::5:3:0".</summary>
    public string GetGlobalGanerateData() => string.Join(',', infoList);

    /// <summary>How many of each blocker may fall in all; -1 for no limit.</summary>
    public Dictionary<BlockKey, int> GetGlobalGenerateBlocks()
    {
        var limits = new Dictionary<BlockKey, int>();
        foreach (var info in infoList)
            if (!info.BlockInfo.IsCommonBlock) limits[new(info.BlockInfo)] = info.GetGenerateLimit();
        return limits;
    }
}
