namespace Module_3Match;

/// <summary>What the panels offer. Each palette has its own instance of every kind, so what is changed in one stays there.</summary>
public partial class MaptoolManager
{
    public MaptoolSlotSelectPanel slotSelectPanel = null!;
    public MaptoolBlockSelectPanel blockSelectPanel = null!;
    public MaptoolSetGeneratorPanel blockGeneratorPanel = null!;
    public MaptoolMissionPanel blockMissionPanel = null!;
    public MaptoolTutorialSelectPanel tutorialPanel = null!;
    public MaptoolBlockTooglePanel boosterTogglePanel = null!;
    public MapToolPopup popupPanel = null!;

    void InitPanels()
    {
        blockSelectPanel.InitBlocks([.. BlockDataFactory.GetAllTypeBlocks().Where(kind => !kind.IsHideFromMapTool)], objectContainer);
        blockGeneratorPanel.InitBlocks(objectContainer, OnGeneratorInfoChanged);
        blockMissionPanel.InitBlocks(objectContainer, OnMissionInfoChanged);
        slotSelectPanel.InitSlots(BlockDataFactory.GetAllTypeSlots(), objectContainer);
        boosterTogglePanel.InitBlock([new Block_2x2(), new Block_3x3(), new Block_4x1(), new Block_5x1()], objectContainer);
        board.SetDropEvent(OnDropSelectChange);
    }

    /// <summary>The goals are asked when they are needed.</summary>
    public void OnMissionInfoChanged(MaptoolMissionPanel missionPanel) { }

    /// <summary>Shows what the picked source drops.</summary>
    public void OnDropSelectChange(MaptoolDropPoint? dropPoint) => blockGeneratorPanel.SetActiveList(dropPoint?.excludeBlockParams, dropPoint?.presetParams);

    /// <summary>Keeps in the picked source what the panel shows for it.</summary>
    public void OnGeneratorInfoChanged(MaptoolSetGeneratorPanel generatorPanel)
    {
        if (board.SelectedDropPoint is not { } point)
        {
            generatorPanel.SetActiveList(null, null);
            return;
        }
        point.SetExcludeBlocks(generatorPanel.GetBlockExcludeList());
        point.SetPresetBlocks(generatorPanel.GetGeneratorPresetData());
    }
}
