using Velmorra.Engine;

namespace Module_3Match;

/// <summary>How a cell passes its blocks on to a cell below.</summary>
public abstract partial class Slot
{
    /// <summary>The blocks that a cell is passing on. Filled and emptied within one call, so one list serves all cells.</summary>
    static readonly List<BlockObject> moving = new(Global.MaxLayerCount);

    /// <summary>Passes the cell's blocks on if there is room below. Called late in every frame in which the cell isn't locked.</summary>
    public virtual void OnDrop()
    {
        if (obj.GetCurrentDropTargetCount() == 0)
        {
            obj.waitDropStartTime = -1;
            return;
        }
        if (obj.waitDropStartTime < 0) obj.waitDropStartTime = Time.GameTicks;
        if (!obj.HasWaited || !obj.IsStable()) return;
        if (obj.Blocks[Layer.Block]?.info?.IsDropable != true || obj.FindDropSlot() is not { } target) return;

        obj.SetState(SlotObject.SlotState.Drop);
        CollectMoving(target);
        if (moving.Count > 0 && target.IsAcceptable(obj.Blocks))
        {
            foreach (var block in moving) MoveTo(target, block);
            if (obj.generator is { } generator) generator.dropWaitTime = 0;
        }
        moving.Clear();
        obj.SetState(SlotObject.SlotState.Normal);
    }

    /// <summary>Collects the blocks that will fall, from the top layer down to the first block that can't.</summary>
    void CollectMoving(SlotObject target)
    {
        moving.Clear();
        for (int layer = (int)Layer.Overlay; layer >= 0; layer--)
        {
            if (obj.Blocks[layer] is not { info: { } logic } block) continue;
            if (!logic.IsDropable || block.State == BlockObject.BlockState.Transform || target.State != SlotObject.SlotState.Normal) return;
            if (!logic.IsAttactedAtSlot) moving.Add(block);
        }
    }

    /// <summary>Sends a block that has just fallen into this cell straight on to the next one. False if it has to stop here.</summary>
    public virtual bool PassToNextSlot(BlockObject dropBlock)
    {
        if (obj.FindDropSlot() is not { } target || !dropBlock.Object.IsRunning) return false;
        MoveTo(target, dropBlock);
        return true;
    }

    static void MoveTo(SlotObject target, BlockObject block)
    {
        target.SetBlock(block);
        if (block.info is not { ShapeCount: > 1 } logic) return;
        for (int i = 0; i < logic.ChildList.Count; i++)
            BoardManager.Instance.GetSlot(target.index + logic.InitialShape[i + 1])?.SetBlock(logic.ChildList[i]);
    }
}
