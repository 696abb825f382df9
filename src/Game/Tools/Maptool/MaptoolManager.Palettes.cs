namespace Module_3Match;

/// <summary>
/// Fills the panels with the blocks and cells that they offer. Each panel has its own object for every kind, so changing a
/// block in one panel doesn't change it in the others.
/// </summary>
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

    /// <summary>Does nothing: the goals are read from their panel when they are needed.</summary>
    public void OnMissionInfoChanged(MaptoolMissionPanel missionPanel) { }

    /// <summary>Shows what the picked drop point drops.</summary>
    public void OnDropSelectChange(MaptoolDropPoint? dropPoint) => blockGeneratorPanel.SetActiveList(dropPoint?.excludeBlockParams, dropPoint?.presetParams);

    /// <summary>Stores in the picked drop point what the panel now shows for it.</summary>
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
