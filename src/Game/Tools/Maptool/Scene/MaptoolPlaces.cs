using Velmorra.Engine.UI;
using static Module_3Match.MaptoolManager;

namespace Module_3Match;

/// <summary>
/// Lists the editor's panels and their positions. For a new panel, add a line that builds it and stores it in a field of
/// <see cref="MaptoolManager"/>. The manager's Start then fills it.
/// </summary>
static class MaptoolPlaces
{
    /// <summary>The size of each panel in the tabs beside the board, of which one is shown at a time.</summary>
    public const float TabWidth = 700, TabHeight = 1130;

    public static readonly (ControlMode Mode, string Name, Func<MaptoolManager, Rect> Build)[] Tabs =
    [
        (ControlMode.SlotControl, "Cells", manager => manager.slotSelectPanel = new(TabWidth)),
        (ControlMode.BlockControl, "Blocks", manager => manager.blockSelectPanel = new(TabWidth, side: 74, propertyRows: 3, showsSizes: true)),
        (ControlMode.GeneratorControl, "Drops", manager => manager.blockGeneratorPanel = new(TabWidth) { Say = text => manager.cursor.Say(text) }),
        (ControlMode.GoalControl, "Goals", manager => manager.blockMissionPanel = new(manager.board, TabWidth)),
        (ControlMode.TutorialControl, "Lesson", manager => manager.tutorialPanel = new(manager.board, TabWidth)),
        (ControlMode.DynamicBalanceControl, "Help", manager => manager.dynamicBalancePanel = new()),
    ];

    /// <summary>The width of the panels on the board's other side, which are always visible, one below the other.</summary>
    public const float AlwaysWidth = 700;

    public static readonly Func<MaptoolManager, Rect>[] AlwaysVisible =
    [
        MaptoolSettings.Build,
        manager => manager.boosterTogglePanel = new(AlwaysWidth),
        AITesterPanel.Build,
    ];
}
