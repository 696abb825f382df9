using System.Numerics;
using Velmorra.Engine;

namespace Module_3Match;

/// <summary>A blocker that no hit breaks. It waits for pieces of its colour, which may be collected anywhere on the board.</summary>
public abstract class CollectingBlock : Blocker
{
    public BlockColor color;
    int effectCount;
    string targetCollectKey = "";

    /// <summary>
    /// Whether the block has collected all the pieces that it waits for. The last icons may still be flying to the block.
    /// </summary>
    public bool IsClear { get; private set; }

    public override bool IsAttactedAtSlot => true;
    public override bool IsSearchable => false;
    public override bool IsDropable => false;
    public override bool IsSwapable => false;
    public override bool StopsHits => true;
    public override bool TakesHits => false;
    public override (Block Kind, int Count)? WaitsFor => (new Block_Normal { color = color }, level);

    /// <summary>The place in the world to which the icons of collected pieces fly.</summary>
    protected abstract Vector3 CollectPlace { get; }

    /// <summary>Called when the icon of a collected piece has landed.</summary>
    /// <param name="left">How many pieces have yet to land, those on their way included.</param>
    protected abstract void OnCollected(int left);

    public override void OnNearCrush(CrushInfo info) { }
    public override bool IsHitBeside(Block_Normal? piece) => false;

    public override void OnEnable()
    {
        base.OnEnable();
        targetCollectKey = new Block_Normal { color = color }.CollectKey;
        InGameManager.Instance.CollectAssistant?.AddCollector(targetCollectKey, level, Collect);
    }

    public override void OnDespawn()
    {
        InGameManager.Instance.CollectAssistant?.RemoveCollector(targetCollectKey, Collect);
        base.OnDespawn();
    }

    /// <summary>Counts a piece that was collected on the board, and lets its icon fly to this block.</summary>
    public void Collect(CollectInfo info)
    {
        var game = InGameManager.Instance;
        if (IsClear || game.state == InGameManager.GameState.Stop || game.CollectAssistant is not { } bus) return;
        if (--level <= 0)
        {
            IsClear = true;
            bus.RemoveCollector(targetCollectKey, Collect);
            // This block may be the last goal. The lock keeps the level from ending before the block has gone.
            obj!.SetState(BlockObject.BlockState.Transform);
        }
        effectCount++;
        bus.PlayCollectAnimation(info.startPos, CollectPlace, info.blockKey.GetNewBlock()!, info.delay, Land, CollectType.Bezier);
    }

    void Land()
    {
        effectCount--;
        if (IsOnBoard) OnCollected(level + effectCount);
    }

    /// <summary>Makes missiles prefer pieces of the colour that this block waits for.</summary>
    public override void AddTargetWeight(BlockObject target)
    {
        if (target.info is Block_Child) return;
        foreach (var piece in BoardManager.Instance.GetBlocks(new("N", color.ToString()), isSearchableCheck: true)) piece.targetWeight += 1;
    }
}
