using Velmorra.Engine.UI;
using static Module_3Match.MaptoolManager;

namespace Module_3Match;

/// <summary>
/// Where the editor's panels stand. A panel joins with one line here, and is kept in the field of <see cref="MaptoolManager"/>
/// through which the manager asks it; what it needs to begin with it gets in the manager's Start.
/// </summary>
static class MaptoolPlaces
{
    /// <summary>Beside the board, one at a time, each in a room of these measures.</summary>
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

    /// <summary>On the other side, always in sight, from the top down; all are this wide.</summary>
    public const float AlwaysWidth = 700;

    public static readonly Func<MaptoolManager, Rect>[] AlwaysVisible =
    [
        MaptoolSettings.Build,
        manager => manager.boosterTogglePanel = new(AlwaysWidth),
        AITesterPanel.Build,
    ];
}
