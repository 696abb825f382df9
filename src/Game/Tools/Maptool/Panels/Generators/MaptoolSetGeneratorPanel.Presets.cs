namespace Module_3Match;

/// <summary>The blocks that the picked drop point drops first, in their order.</summary>
public sealed partial class MaptoolSetGeneratorPanel
{
    readonly List<MaptoolGeneratorPresetInfo> presetList = [];

    /// <summary>The selected block, behind which the next one is added. Null to add it at the end.</summary>
    MaptoolGeneratorPresetInfo? currentPresetInfo;

    public void CreatePresetInfo(Block blockInfo)
    {
        var info = new MaptoolGeneratorPresetInfo(blockInfo, container, SelectPresetInfo, DeletePresetInfo);
        generatePresetInfoParent.Children.Add(info);
        if (currentPresetInfo != null) info.SiblingIndex = currentPresetInfo.SiblingIndex + 1;
        presetList.Insert(currentPresetInfo == null ? presetList.Count : presetList.IndexOf(currentPresetInfo) + 1, info);
        currentPresetInfo = info;
        onValueChanged(this);
        RefreshAll();
    }

    public void SelectPresetInfo(MaptoolGeneratorPresetInfo info)
    {
        currentPresetInfo = info;
        RefreshAll();
    }

    public void DeletePresetInfo(MaptoolGeneratorPresetInfo info)
    {
        int index = presetList.IndexOf(info);
        currentPresetInfo = index > 0 ? presetList[index - 1] : null;
        presetList.RemoveAt(index);
        MaptoolLook.Remove(info);
        RefreshAll();
        onValueChanged(this);
    }

    public void ClearPresetInfo()
    {
        presetList.ForEach(MaptoolLook.Remove);
        presetList.Clear();
        currentPresetInfo = null;
    }

    /// <summary>Shows what the picked drop point leaves out and what it drops first. Both are null if none is picked.</summary>
    public void SetActiveList(HashSet<string>? excludeList, List<string>? blockList)
    {
        hasSource = excludeList != null;
        textPreset.Text = hasSource ? "The picked source drops these first:" : "No source is picked. Click one on the board.";
        foreach (var info in infoList)
        {
            info.SetHasSource(hasSource);
            info.SetActiveBlock(excludeList?.Contains(BlockKey.ToString(info.BlockInfo)) == false);
        }
        ClearPresetInfo();
        foreach (string key in blockList ?? [])
            if (BlockKey.Parse(key).GetNewBlock() is { } block) CreatePresetInfo(block);
        RefreshAll();
    }
}
