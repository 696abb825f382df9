using Velmorra.Engine;

namespace Module_3Match;

/// <summary>
/// The kind of a cell, which decides how the cell answers hits, taps and gravity. <see cref="SlotObject"/> is the cell itself.
/// </summary>
public abstract partial class Slot
{
    protected SlotObject obj = null!;

    /// <summary>The directions from which blocks may fall into this cell.</summary>
    readonly Direction[] dropTargetPos = [Direction.UpLeft, Direction.Up, Direction.UpRight];

    public virtual void Initialize(SlotObject obj) => this.obj = obj;

    public abstract string SlotID { get; }

    public virtual int MaptoolOrder => 0;
    public virtual bool IsSwapable => true;

    /// <summary>Whether the cell gets a block when the board is first filled.</summary>
    public virtual bool IsFirstBlockCreateSlot => true;
    public virtual Direction[] GetDropTargetPos() => dropTargetPos;

    /// <summary>Whether the cell is drawn like a hole in the board.</summary>
    public abstract bool IsTransparent { get; }
    public abstract bool IsBlockLocateable { get; }
    public virtual bool CanAttachBlock(Block block) => true;

    /// <summary>
    /// Hits the cell once. The highest block that stops hits takes the hit. Paint that the hit carries is laid on the cell.
    /// </summary>
    public virtual void OnCrush(CrushInfo info, bool forceSpread = false)
    {
        if (info.spreadBlock != null) obj.Run(Spread(info, forceSpread));
        if (Struck is { } block) obj.Run(block.OnCrush(info));
    }

    /// <summary>The block that a hit on the cell would strike; null if none would stop it.</summary>
    public Block? Struck
    {
        get
        {
            for (int layer = (int)Layer.Overlay; layer >= 0; layer--)
                if (obj.Blocks[layer]?.info is { StopsHits: true } block) return block;
            return null;
        }
    }

    public IEnumerator<Wait> Spread(CrushInfo info, bool forceSpread = false)
    {
        if (info.effectDelay > 0) yield return Wait.Seconds(info.effectDelay);
        if (info.spreadBlock == null || !(forceSpread || obj.IsSpreadable()) || obj.ExistSpread()) yield break;
        BoardManager.Instance.CreateBlock(obj.index, info.spreadBlock.Clone(), reduceDropInfo: true);
        InGameManager.Instance.InvokeEvent(InGameManager.EventType.SpreadPaint, null);
    }

    /// <summary>Tells the top block that a block beside this cell was crushed. A locked cell ignores that.</summary>
    public virtual void OnNearCrush(CrushInfo info)
    {
        if (obj.State != SlotObject.SlotState.Transform) obj.Blocks.Top?.info?.OnNearCrush(info);
    }

    /// <summary>
    /// Handles a tap. It sets off blocks that a tap can crush, like special pieces; any other top block only shows that it was
    /// touched. A block that is already going off ignores a second tap.
    /// </summary>
    public virtual void OnClick()
    {
        if (InGameManager.Instance.state != InGameManager.GameState.Play) return;
        bool crushed = false;
        for (int layer = 0; layer < Global.MaxLayerCount; layer++)
        {
            if (obj.Blocks[layer] is not { State: not BlockObject.BlockState.Transform, info: { IsCrushOnUserInput: true } block }) continue;
            if (layer != (int)Layer.Overlay && !obj.IsSearchable()) break;
            if (!crushed) InGameManager.Instance.InvokeEvent(InGameManager.EventType.Click, new(block, obj));
            crushed = true;
            obj.Run(block.OnCrush(new(null, obj.AnySpreadBlock(), userCrush: true)));
        }
        if (!crushed && obj.Blocks.Top is { State: not BlockObject.BlockState.Transform, info: { } top }) top.OnInteract();
    }

    // Nothing in the game calls this yet.

    /// <summary>The name of the cell's visual.</summary>
    public virtual string ResourceKey => SlotID;
}
