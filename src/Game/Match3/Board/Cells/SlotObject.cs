using System.Numerics;
using Velmorra.Engine;

namespace Module_3Match;

/// <summary>A cell of the board in the scene: its place, its blocks by layer, its locks and its neighbours.</summary>
public sealed partial class SlotObject : Component
{
    public enum SlotState
    {
        Normal,
        /// <summary>Handing its blocks to a cell below.</summary>
        Drop,
        /// <summary>Its blocks are being swapped, merged, shuffled or changed.</summary>
        Transform,
    }

    SlotState state;
    int stateLockCount;

    /// <summary>
    /// Whether a piece or blocker has stood here in this level, or the level wants the cell empty at the start. The first fill of
    /// the board leaves such cells out.
    /// </summary>
    public bool isFirstBlockCreated;
    public Int2 index;
    public Slot info = null!;
    public BlockGenerator? generator;

    /// <summary>The generator straight above in the same unbroken column.</summary>
    public BlockGenerator? closestGenerator;
    public Connected connectedSlots = null!;
    public ResourceObject? resourceObject;

    public SlotState State => state;
    public BlockStack Blocks { get; set; } = new();

    public void Initialize(Int2 pos)
    {
        Object.Name = $"Slot-{pos.X}x{pos.Y}";
        index = pos;
        state = SlotState.Normal;
        stateLockCount = 0;
        Blocks = new();
        isFirstBlockCreated = false;
        generator = closestGenerator = null;
        waitDropStartTime = -1;
        dropTargets.Clear();
        InitializePosition();
    }

    public void InitializePosition() =>
        Object.Position = new(Global.SlotOffset * 0.5f + index.X * Global.SlotOffset, Global.SlotOffset * 0.5f + index.Y * Global.SlotOffset, 0);

    /// <summary>
    /// Changes the cell's state. Each call with Transform is a lock of its own, and needs a call of its own to release it. The last
    /// release starts a match check, unless <paramref name="isMatchInvoke"/> is false.
    /// </summary>
    public void SetState(SlotState value, bool isMatchInvoke = true)
    {
        if (value == SlotState.Transform) stateLockCount++;
        if (value == state) return;
        bool released = state == SlotState.Transform;
        if (released && --stateLockCount > 0) return;
        state = value;
        if (released && isMatchInvoke && Blocks[Layer.Block] is { } piece)
            InGameManager.Instance.MatchAssistant?.MatchBlock(piece, 0, isUpBlockCheckOn: false);
    }

    /// <summary>
    /// Puts a block into this cell. On the screen the block stays where it was. From above it then falls here by itself; otherwise
    /// the caller moves it.
    /// </summary>
    public void SetBlock(BlockObject block, bool isCreateTiming = false)
    {
        if (!block.Object.IsRunning || block.info is not { } logic) return;
        if (!isCreateTiming) ShowFallThroughHole(block, logic);
        block.slot?.RemoveBlock(block);

        Blocks[logic.Layer] = block;
        TakeUnder(block);
        block.slot = this;
        if (logic.Layer == Layer.Block)
        {
            waitDropStartTime = Time.GameTicks;
            isFirstBlockCreated = true;
        }
        if (Blocks[Layer.Block] != null) CheckoutDropTargets();
    }

    /// <summary>
    /// Makes the block a child of this cell without moving it on the screen. Cells have the same parent, so their offsets are
    /// whole numbers and the block's place stays exact.
    /// </summary>
    void TakeUnder(BlockObject block)
    {
        var from = block.Object.Parent;
        if (from == Object) return;
        if (from?.Parent != Object.Parent)
        {
            block.Object.SetParent(Object, keepWorldPose: true);
            return;
        }
        var place = block.Object.Position + from!.Position - Object.Position;
        block.Object.SetParent(Object);
        block.Object.Position = place;
    }

    /// <summary>
    /// Shows a piece falling through a gap of the board: it appears right below the gap while a copy leaves the cell above. Larger
    /// blocks simply fall behind the gap.
    /// </summary>
    void ShowFallThroughHole(BlockObject block, Block logic)
    {
        if (connectedSlots[Direction.Up] is not { info: Slot_Transparent } || !logic.IsDropable || logic.ShapeCount > 1
            || block.State == BlockObject.BlockState.Transform || block.slot is not { } from || from.index.X != index.X) return;
        block.Object.Position = Object.Position - from.Object.Position + new Vector3(0, Global.SlotOffset, 0);
        if (BoardManager.Instance.CreateEffect(from.index, "FakeBlockDrop", BlockKey.ToString(logic), 0) is Effect_FakeBlockDrop copy)
            copy.SetTarget(block, this);
    }

    /// <summary>Takes a block out. If its layer is empty now, the cell offers its room to the cells above.</summary>
    public void RemoveBlock(BlockObject block)
    {
        if (block.info is not { } logic) return;
        if (Blocks[logic.Layer] == block) Blocks[logic.Layer] = null;
        if (Blocks[logic.Layer] == null) RegisterDropTargets();
    }
}
