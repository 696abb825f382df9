namespace Module_3Match;

public sealed class Slot_Normal : Slot
{
    public override string SlotID => "N";
    public override int MaptoolOrder => -2;
    public override bool IsTransparent => false;
    public override bool IsBlockLocateable => true;
}

/// <summary>A cell that shows which kinds of block its generator drops.</summary>
public sealed class Slot_SpecialArea : Slot
{
    public override string SlotID => "S";
    public override bool IsTransparent => false;
    public override bool IsBlockLocateable => true;

    public override void Initialize(SlotObject obj)
    {
        base.Initialize(obj);
        obj.resourceObject?.Object.GetDown<SlotSpecialAreaIcons>(true)?.Initialize(obj, 1);
    }
}

/// <summary>A gap in the board: blocks fall through it, but never stay in it.</summary>
public sealed class Slot_Transparent : Slot
{
    static readonly Direction[] onlyAbove = [Direction.Up];
    SlotObject? notTransparentSlot;

    public override string SlotID => "T";
    public override int MaptoolOrder => -1;
    public override bool IsSwapable => false;
    public override bool IsFirstBlockCreateSlot => false;
    public override Direction[] GetDropTargetPos() => onlyAbove;
    public override bool IsTransparent => true;
    public override bool IsBlockLocateable => false;

    /// <summary>The first cell below the gap that can hold blocks; null if there is none.</summary>
    public SlotObject? NotTransparentSlot()
    {
        if (notTransparentSlot != null) return notTransparentSlot;
        var at = obj.connectedSlots[Direction.Down];
        while (at?.info is Slot_Transparent) at = at.connectedSlots[Direction.Down];
        return notTransparentSlot = at;
    }
}
