using System.Numerics;
using Velmorra.Engine;

namespace Module_3Match;

/// <summary>No hit breaks it: it fills up on pieces of its colour, wherever they are collected.</summary>
public abstract class CollectingBlock : Blocker
{
    public BlockColor color;
    int effectCount;
    string targetCollectKey = "";

    /// <summary>It has all its pieces, of which the last may still be in the air.</summary>
    public bool IsClear { get; private set; }

    public override bool IsAttactedAtSlot => true;
    public override bool IsSearchable => false;
    public override bool IsDropable => false;
    public override bool IsSwapable => false;
    public override bool StopsHits => true;
    public override bool TakesHits => false;
    public override (Block Kind, int Count)? WaitsFor => (new Block_Normal { color = color }, level);

    /// <summary>Where the icons fly.</summary>
    protected abstract Vector3 CollectPlace { get; }

    /// <summary>An icon has landed. So many are still to come, those in the air included.</summary>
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

    /// <summary>One more piece is on its way here.</summary>
    public void Collect(CollectInfo info)
    {
        var game = InGameManager.Instance;
        if (IsClear || game.state == InGameManager.GameState.Stop || game.CollectAssistant is not { } bus) return;
        if (--level <= 0)
        {
            IsClear = true;
            bus.RemoveCollector(targetCollectKey, Collect);
            // The level must not end before it has gone: it may be the last goal.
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

    /// <summary>Missiles favour the pieces that it waits for.</summary>
    public override void AddTargetWeight(BlockObject target)
    {
        if (target.info is Block_Child) return;
        foreach (var piece in BoardManager.Instance.GetBlocks(new("N", color.ToString()), isSearchableCheck: true)) piece.targetWeight += 1;
    }
}
