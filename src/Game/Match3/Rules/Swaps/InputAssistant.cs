using System.Numerics;
using Velmorra.Engine;
using Velmorra.Engine.Drawing;
using Velmorra.Engine.Input;
using Velmorra.Engine.UI;
using Velmorra.Framework;

namespace Module_3Match;

/// <summary>Turns touches into moves: a drag into another cell swaps the two, and a tap sets a special piece off.</summary>
public class InputAssistant : Component, IUpdate
{
    public Camera controlCam = null!;

    /// <summary>The cell that the present touch has pressed; null once the touch can't make a move any more.</summary>
    protected SlotObject? currentSlot;
    protected SlotObject? lastTouchSlot;
    protected Vector2 startTouchPosition, endTouchPosition, touchAmount;

    /// <summary>
    /// Whether the present touch, as a tap, isn't meant for the board: it is the second click on something that stood in front of the board,
    /// like a popup's button, or it comes during a lesson's step that any touch ends.
    /// </summary>
    protected bool isNoTap;

    static TutorialAssistant? Tutorial => InGameManager.Instance.TutorialAssistant;

    public virtual bool IsInputable() => !BoardManager.Instance.isInputLock && !PopupManager.Instance.IsOpendedPopup();

    /// <summary>The direction of the drag as a step of one cell, along the axis on which the finger moved further.</summary>
    public Int2 GetTouchDirection() => MathF.Abs(touchAmount.X) >= MathF.Abs(touchAmount.Y)
        ? (touchAmount.X > 0 ? 1 : -1, 0) : (0, touchAmount.Y > 0 ? 1 : -1);

    public void OnSlotPressDown(SlotObject? slot)
    {
        lastTouchSlot = slot;
        currentSlot = IsInputable() ? slot : null;
    }

    /// <summary>Lets a derived class use a touch for something else than a move, like a booster. True if it does.</summary>
    protected virtual bool TakesTouch(SlotObject slot) => false;

    /// <summary>Handles all pointer events since the last frame. A fast drag can begin and end between two frames.</summary>
    public void Update()
    {
        foreach (var touch in InputQueue.Current)
        {
            if (touch.Button != 0) continue;
            if (touch.Kind == InputKind.PointerDown) TouchStart(touch.Position);
            else if (touch.Kind is InputKind.PointerMove or InputKind.PointerUp) OnSlotDrag(Raycast(touch.Position));
            if (touch.Kind == InputKind.PointerUp) TouchEnd(touch.Position);
        }
    }

    /// <summary>The cell at a place on the screen.</summary>
    public SlotObject? Raycast(Vector2 position)
    {
        if (BoardManager.Instance.slotGroup is not { } group) return null;
        var place = group.ToLocal(controlCam.ScreenToWorld(position)) / Global.SlotOffset;
        return BoardManager.Instance.GetSlot(((int)MathF.Floor(place.X), (int)MathF.Floor(place.Y)));
    }

    void TouchStart(Vector2 position)
    {
        startTouchPosition = position;
        isNoTap = DoubleClick.IsSecond(position) || Tutorial?.CurrentTutorial is { type: TutorialInfo.MoveType.X };
        currentSlot = null;
        var slot = Raycast(position);
        if (slot == null || !TakesTouch(slot)) OnSlotPressDown(slot);
    }

    void OnSlotDrag(SlotObject? slot)
    {
        if (slot == null || currentSlot == null || slot == currentSlot) return;
        if (Tutorial is { IsActive: true } tutorial)
        {
            if (tutorial.CurrentTutorial?.IsMoveable(currentSlot!.index, slot.index) != true) return;
        }
        else if (!IsInputable())
        {
            currentSlot = null;
            return;
        }
        BoardManager.Instance.Run(InGameManager.Instance.SwapAssistant!.Swap(currentSlot!, slot));
        currentSlot = null;
    }

    void TouchEnd(Vector2 position)
    {
        if (currentSlot is not { } slot) return;
        currentSlot = null;
        endTouchPosition = position;
        var camera = InGameManager.Instance.CameraAssistant?.MainCam ?? controlCam;
        touchAmount = camera.ScreenToWorld(endTouchPosition) - camera.ScreenToWorld(startTouchPosition);
        float threshold = Global.SlotOffset * 0.5f;
        if (MathF.Abs(touchAmount.X) > threshold || MathF.Abs(touchAmount.Y) > threshold)
        {
            if (slot.Blocks[Layer.Block] is { info.IsCrushOnUserInput: false } block)
                block.ShowNonSwapAbleAnimation(Directions.Vector2IntToDirection(GetTouchDirection()));
        }
        else if (!isNoTap && (Tutorial is { IsActive: true } tutorial ? tutorial.CurrentTutorial?.IsMoveable(slot.index, slot.index) == true : IsInputable()))
        {
            slot.info.OnClick();
        }
    }

    // Nothing in the game calls these yet.
    public bool IsTouchDown() => Pointer.WentDown();
    public bool IsTouching() => Pointer.IsHeld();
}
