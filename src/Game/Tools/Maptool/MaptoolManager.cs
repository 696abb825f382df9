using Velmorra.Engine;
using Velmorra.Engine.UI;

namespace Module_3Match;

/// <summary>
/// The level editor. The level being edited exists only as what board, panels and fields show; a record is made from it
/// whenever one is needed.
/// </summary>
public partial class MaptoolManager : Component, IStart, IUpdate
{
    /// <summary>What the mouse does on the board.</summary>
    public enum ControlMode { None, SlotControl, BlockControl, GeneratorControl, GoalControl, DynamicBalanceControl, TutorialControl }

    public sealed class Dictionary_ControlMode_Toggle : SerializableDictionary<ControlMode, Toggle>;

    public ControlMode controlMode;
    public required MaptoolBoard board;
    public readonly Dictionary_ControlMode_Toggle modeControlToggles = [];
    public readonly ObjectContainer objectContainer = BoardTemplates.Container;

    public void Start()
    {
        InitPanels();
        foreach (var (mode, toggle) in modeControlToggles)
        {
            toggle.Changed += isOn => { if (isOn) SetControlMode(mode); };
            toggle.Changed.Raise(toggle, toggle.IsSelected);
        }
        board.ChangeWidth(9);
        board.ChangeHeight(9);
    }

    public void SetControlMode(ControlMode controlMode) => this.controlMode = controlMode;

    public void Update() { }
}
