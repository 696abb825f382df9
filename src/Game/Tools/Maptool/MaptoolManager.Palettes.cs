namespace Module_3Match;

/// <summary>What the panels offer. Each palette has its own instance of every kind, so what is changed in one stays there.</summary>
public partial class MaptoolManager
{
    public MaptoolSlotSelectPanel slotSelectPanel = null!;
    public MaptoolBlockSelectPanel blockSelectPanel = null!;
    public MaptoolBlockTooglePanel boosterTogglePanel = null!;

    void InitPanels()
    {
        blockSelectPanel.InitBlocks([.. BlockDataFactory.GetAllTypeBlocks().Where(kind => !kind.IsHideFromMapTool)], objectContainer);
        slotSelectPanel.InitSlots(BlockDataFactory.GetAllTypeSlots(), objectContainer);
        boosterTogglePanel.InitBlock([new Block_2x2(), new Block_3x3(), new Block_4x1(), new Block_5x1()], objectContainer);
    }
}
