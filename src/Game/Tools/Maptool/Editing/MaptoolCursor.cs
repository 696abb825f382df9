/*
 * Each Update first picks the text for the line, then lays coloured frames over the cells at the
 * mouse. It reads the mode and the selection from the manager and its panels every time, and asks
 * the board whether the place is acceptable; nothing in the level is changed here. Say puts a
 * temporary note in front of the description, which Describe keeps until the mode or selection
 * changes.
 */
using Velmorra.Engine;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.Input;
using Velmorra.Engine.UI;
using static Module_3Match.MaptoolManager;

namespace Module_3Match;

/// <summary>Frames the cells that a click would fill, and writes what each mouse button does, or for a moment what was just done.</summary>
public sealed class MaptoolCursor(MaptoolManager manager, Label line) : Component, IUpdate
{
    /// <summary>
    /// Less than the 20,000 of the marks, so a mark is drawn over a frame on the same cell.
    /// </summary>
    const int AboveBlocks = 19_000;
    const float NoteSeconds = 3;

    static readonly Int2[] oneCell = [(0, 0)];
    static readonly Color fits = Color.Hex(0x8dff7a), refused = Color.Hex(0xff3b3b);

    readonly List<Image> frames = [];
    string note = "", description = "";
    float noteEnd;

    /// <summary>The mode and selection for which the description was written. Once they differ, it is written anew.</summary>
    (ControlMode, Slot?, BlockKey, bool) described = (ControlMode.None, null, default, false);

    MaptoolBoard Board => manager.board;

    public void Say(string text) => (note, noteEnd) = (text, Time.UnscaledNow + NoteSeconds);

    public void Update()
    {
        // A running note wins, even while the editor is hidden; without one, a hidden editor
        // leaves the line empty.
        line.Text = Time.UnscaledNow < noteEnd ? note : manager.mapToolContainer.Active ? Describe() : "";
        var (x, y) = Board.ScreenToPos(Pointer.Position);
        bool isThere = manager.controlMode is not (ControlMode.None or ControlMode.GoalControl or ControlMode.DynamicBalanceControl)
            && Board.IsInside(x, y) && Board.IsUnder(Pointer.Position);
        var block = manager.controlMode == ControlMode.BlockControl ? manager.blockSelectPanel.SelectedBlockInfo : null;
        var shape = block?.InitialShape ?? oneCell;
        // Only a block or a kind of cell can be refused; in the other modes the frame keeps the
        // colour of a fit.
        bool isRefused = block != null ? !Board.GetCanPutBlockPlace(x, y, shape, block.Layer)
            : manager.controlMode == ControlMode.SlotControl && Board.IsOtherSlot(x, y, manager.slotSelectPanel.SelectedSlotInfo);
        // Runs to the longer of the two, so that frames left over from a bigger shape get hidden:
        // after a shape of four cells, a shape of one turns frames 1 to 3 off.
        for (int i = 0; i < Math.Max(shape.Count, frames.Count); i++)
        {
            if (i == frames.Count) frames.Add(AddFrame());
            frames[i].Active = isThere && i < shape.Count;
            if (!frames[i].Active) continue;
            frames[i].Color = isRefused ? refused : fits;
            Board.SetObjTransform(frames[i], x + shape[i].X, y + shape[i].Y);
        }
    }

    Image AddFrame()
    {
        var frame = new Image("Maptool_Frame") { SortingOrder = AboveBlocks };
        Board.rt.Children.Add(frame);
        return frame;
    }

    string Describe()
    {
        var block = manager.blockSelectPanel.SelectedBlockInfo;
        // Holds all that Write's choice of text depends on. At the start, described stands for
        // mode None with nothing selected, for which Write gives the same empty text that
        // description begins with.
        var now = (manager.controlMode, manager.slotSelectPanel.SelectedSlotInfo,
            block == null ? default : new BlockKey(block), manager.tutorialPanel.currentTutorial != null);
        if (now != described) (described, description) = (now, Write());
        return description;
    }

    string Write() => manager.controlMode switch
    {
        ControlMode.SlotControl when manager.slotSelectPanel.SelectedSlotInfo is { } cell => $"Left: {BlockWords.NameOf(cell)} cells.   Right: no cells.",
        ControlMode.SlotControl => "Pick a kind of cell on the left.   Right: no cells.",
        ControlMode.BlockControl when manager.blockSelectPanel.SelectedBlockInfo is { } block
            => $"Left: {BlockWords.NameOf(block)}.   Right: nothing in the layer {block.Layer}.",
        ControlMode.BlockControl => "Pick a block on the left.",
        ControlMode.GeneratorControl => "Left: a source of new pieces, or picks one.   Right: no source.",
        ControlMode.TutorialControl when manager.tutorialPanel.currentTutorial != null
            => "Left: lights a cell up, and the move begins there.   Right: puts it out.",
        ControlMode.TutorialControl => "Add a step on the left first.",
        _ => "",
    };
}
