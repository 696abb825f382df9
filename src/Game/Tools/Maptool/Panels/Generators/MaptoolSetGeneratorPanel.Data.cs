namespace Module_3Match;

/// <summary>What the panel shows, as it is stored. Each call gives a new collection: the caller keeps it.</summary>
public sealed partial class MaptoolSetGeneratorPanel
{
    /// <summary>The keys of all kinds, in the order of the list.</summary>
    public HashSet<string> GetTotalList() => [.. infoList.Select(info => BlockKey.ToString(info.BlockInfo))];

    public HashSet<string> GetBlockExcludeList() => [.. infoList.Where(info => !info.isActive).Select(info => BlockKey.ToString(info.BlockInfo))];

    public List<string> GetGeneratorPresetData() => [.. presetList.Select(info => BlockKey.ToString(info.BlockInfo))];

    /// <summary>"N:R:10:-1:1,O3::5:3:0"</summary>
    public string GetGlobalGanerateData() => string.Join(',', infoList);

    /// <summary>How many of each blocker may come; -1 for as many as it takes.</summary>
    public Dictionary<BlockKey, int> GetGlobalGenerateBlocks()
    {
        var limits = new Dictionary<BlockKey, int>();
        foreach (var info in infoList)
            if (!info.BlockInfo.IsCommonBlock) limits[new(info.BlockInfo)] = info.GetGenerateLimit();
        return limits;
    }
}
