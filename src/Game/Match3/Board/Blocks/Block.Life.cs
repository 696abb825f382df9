using Velmorra.Engine;
using Velmorra.Engine.Sound;

namespace Module_3Match;

/// <summary>Being placed, shown, poked and put away.</summary>
public abstract partial class Block
{
    /// <summary>Binds the block to its scene object, if any, and reads the kind's parameter.</summary>
    public virtual void Initialize(BlockObject? obj, string parameter = "")
    {
        this.obj = obj;
        if (ChildList.Count > 0) ChildList = [];
    }

    /// <summary>
    /// Still in its cell. Block objects are reused at once: whoever comes back to a block later remembers the block, not its object.
    /// </summary>
    public bool IsOnBoard => obj is { Object.IsRunning: true, slot: not null } && obj.info == this;

    /// <summary>It or its cell is being crushed, swapped or changed.</summary>
    public bool IsTransforming => obj is { State: BlockObject.BlockState.Transform } or { slot.State: SlotObject.SlotState.Transform };

    /// <summary>Called once the block stands in its cell.</summary>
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

    /// <summary>What a tap shows on a block that it does not crush.</summary>
    public virtual void OnInteract()
    {
        if (obj?.resourceObject is not { Animator: { } animator } visual) return;
        Haptics.Play(Haptic.Rigid);
        animator.Play("Interact");
        if (Layer != Layer.Floor && animator.PlayingClips() > 0) visual.SpriteAssistant?.SetTemporarySortingOrder();
    }

    /// <summary>Both blocks of a swap that makes a combination.</summary>
    public virtual void MixAnimation(SwapInfo? swapInfo) { }

    /// <summary>How attractive the block is to missiles and converters this frame.</summary>
    public virtual void AddTargetWeight(BlockObject target)
    {
        if (InGameManager.Instance.IsMissionCountOverZero(this)) target.targetWeight += 1;
    }

    /// <summary>Fills the extra cells of a multi-cell kind.</summary>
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

    /// <summary>It is seen more than half a cell above its own.</summary>
    public bool IsFarFromSlotWithGraphic() => obj is { slot: not null } && obj.Object.Y > Global.SlotOffset * 0.7f;
}
