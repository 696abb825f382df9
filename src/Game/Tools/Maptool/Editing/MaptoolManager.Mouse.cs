using System.Numerics;
using Velmorra.Engine;
using Velmorra.Engine.Input;
using Velmorra.Engine.UI;
using Velmorra.Framework;

namespace Module_3Match;

/// <summary>Painting on the board: the left button puts something down, the right one takes it away.</summary>
public partial class MaptoolManager
{
    /// <summary>What the mouse does on the board.</summary>
    public enum ControlMode { None, SlotControl, BlockControl, GeneratorControl, GoalControl, DynamicBalanceControl, TutorialControl }

    public sealed class Dictionary_ControlMode_Toggle : SerializableDictionary<ControlMode, Toggle>;

    const int Left = 0, Right = 1;

    public ControlMode controlMode;
    public readonly Dictionary_ControlMode_Toggle modeControlToggles = [];

    /// <summary>Whether each mouse button was pressed on the board. A press on a list that lies over the board paints nothing.</summary>
    readonly bool[] isPainting = new bool[2];
    Vector2 lastPlace;
    Int2 pressedCell;

    public void SetControlMode(ControlMode controlMode) => this.controlMode = controlMode;

    /// <summary>Whether the user is typing the message of a lesson. Letters must not move the board then.</summary>
    public bool IsAnyInputFieldFocus() => tutorialPanel.IsAnyInputFieldFocus;

    /// <summary>Whether a message or the loading screen covers the board. Keys must not move cells off it then.</summary>
    bool IsCovered => SystemDialog.IsUp || popupPanel.Active || loading.Active;

    void EditBoard()
    {
        board.IsBoardControllable = !IsAnyInputFieldFocus() && !IsCovered;
        // One call of Put lights a lesson's cell, and a second one makes it the start of the lesson's move. On a slow machine a click may
        // last only one frame, so the second call comes when the button is released.
        if (Pointer.WentUp(Left) && isPainting[Left] && board.ScreenToPos(Pointer.Position) == pressedCell) Put(pressedCell.X, pressedCell.Y);
        for (int button = Left; button <= Right; button++)
            if (Pointer.WentDown(button)) isPainting[button] = board.IsUnder(lastPlace = Pointer.PressPlace);
            else if (!Pointer.IsHeld(button)) isPainting[button] = false;
        if (Pointer.WentDown(Left)) pressedCell = board.ScreenToPos(Pointer.PressPlace);

        int held = Pointer.IsHeld(Left) ? Left : Right;
        if (isPainting[held]) Paint(lastPlace, Pointer.Position, held);
        lastPlace = Pointer.Position;
    }

    /// <summary>Edits each cell between two places of the mouse once, as a fast hand crosses several cells in one frame.</summary>
    void Paint(Vector2 from, Vector2 to, int button)
    {
        int steps = 1 + (int)(Vector2.Distance(from, to) * 2 / Math.Max(1, board.GetSlotSize()));
        foreach (var (x, y) in Enumerable.Range(1, steps).Select(i => board.ScreenToPos(Vector2.Lerp(from, to, i / (float)steps))).Distinct())
            if (button == Left) Put(x, y);
            else Take(x, y);
    }

    void Put(int x, int y)
    {
        switch (controlMode)
        {
            case ControlMode.SlotControl: board.CreateSlot(x, y, slotSelectPanel.SelectedSlotInfo); break;
            case ControlMode.BlockControl when blockSelectPanel.SelectedBlockInfo is { } block: board.SetBlock(x, y, block); break;
            case ControlMode.GeneratorControl: board.CreateDrop(x, y); break;
            case ControlMode.TutorialControl when tutorialPanel.currentTutorial != null: board.CreateTutorial(x, y); break;
        }
    }

    void Take(int x, int y)
    {
        switch (controlMode)
        {
            case ControlMode.SlotControl: board.DeleteSlot(x, y); break;
            case ControlMode.BlockControl when blockSelectPanel.SelectedBlockInfo is { } block: board.DeleteBlock(x, y, block.Layer); break;
            case ControlMode.GeneratorControl: board.DeleteDrop(x, y); break;
            case ControlMode.TutorialControl when tutorialPanel.currentTutorial != null: board.DeleteTutorial(x, y); break;
        }
    }
}
