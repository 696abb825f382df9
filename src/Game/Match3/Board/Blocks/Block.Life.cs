using Velmorra.Engine;
using Velmorra.Engine.Sound;

namespace Module_3Match;

/// <summary>How a block is placed, shown, touched and taken away.</summary>
public abstract partial class Block
{
    /// <summary>Binds the block to its scene object, if any, and reads the kind's parameter.</summary>
    public virtual void Initialize(BlockObject? obj, string parameter = "")
    {
        this.obj = obj;
        if (ChildList.Count > 0) ChildList = [];
    }

    /// <summary>
    /// Whether the block still stands in its cell. Code that has waited must check this, because the block's scene object may carry
    /// another block by then.
    /// </summary>
    public bool IsOnBoard => obj is { Object.IsRunning: true, slot: not null } && obj.info == this;

    /// <summary>Whether the block or its cell is being crushed, swapped or changed.</summary>
    public bool IsTransforming => obj is { State: BlockObject.BlockState.Transform } or { slot.State: SlotObject.SlotState.Transform };

    /// <summary>Called when the block has been created in its cell, and not when it moves to another cell.</summary>
    public virtual void OnEnable()
    {
        lastCrushIdList.Clear();
        IsCollected = false;
        AddChildren();
    }

    /// <summary>Chooses the pictures for the present state; <paramref name="pos"/> is the cell's place.</summary>
    public virtual void SetShape(ResourceObject visual, Int2 pos) { }

    public virtual void OnStateChange(BlockObject.BlockState state) { }

    public virtual void OnDespawn() { }

    /// <summary>Shows that the block was tapped, if a tap doesn't crush it.</summary>
    public virtual void OnInteract()
    {
        if (obj?.resourceObject is not { Animator: { } animator } visual) return;
        Haptics.Play(Haptic.Rigid);
        animator.Play("Interact");
        if (Layer != Layer.Floor && animator.PlayingClips() > 0) visual.SpriteAssistant?.SetTemporarySortingOrder();
    }

    /// <summary>
    /// Plays the block's part when two swapped pieces make a combination. Called for both pieces, but not if one of them is a plain
    /// piece.
    /// </summary>
    public virtual void MixAnimation(SwapInfo? swapInfo) { }

    /// <summary>
    /// Adds to the weight by which missiles choose their targets. By default, a block counts if an open goal asks for it.
    /// </summary>
    public virtual void AddTargetWeight(BlockObject target)
    {
        if (InGameManager.Instance.IsMissionCountOverZero(this)) target.targetWeight += 1;
    }

    /// <summary>Puts a child block into each further cell of a block that covers several.</summary>
    public void AddChildren()
    {
        if (ShapeCount < 2 || obj?.slot == null) return;
        foreach (var offset in InitialShape)
        {
            if (offset == (0, 0)) continue;
            var child = new Block_Child { parent = obj };
            if (BoardManager.Instance.CreateBlock(obj.slot.index + offset, child.Clone(), reduceDropInfo: true) is { } placed)
                ChildList.Add(placed);
        }
        foreach (var child in ChildList) ((Block_Child)child.info!).SetParent(obj);
    }

    public bool IsIdCrushable(in CrushInfo info) => !lastCrushIdList.Contains(info.id);

    // Nothing in the game calls this yet.

    /// <summary>Whether the block is drawn more than 0.7 cells above its own cell.</summary>
    public bool IsFarFromSlotWithGraphic() => obj is { slot: not null } && obj.Object.Y > Global.SlotOffset * 0.7f;
}
