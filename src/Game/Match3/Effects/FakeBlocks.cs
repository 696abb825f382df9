using System.Numerics;
using Velmorra.Engine;
using Velmorra.Engine.Animation;

namespace Module_3Match;

/// <summary>An effect that looks like a block.</summary>
public abstract class FakeBlock : Effect
{
    protected SpriteAssistant Sprites => Get<SpriteAssistant>()!;

    /// <summary>Shows the icon of a block; plain pieces a little enlarged.</summary>
    protected void ShowBlock(string key, bool masked)
    {
        var block = BlockKey.Parse(key).GetNewBlock();
        var renderer = Sprites.sr[0];
        renderer.Sprite = block?.GetMaptoolIcon(BoardManager.Instance.objects.GetVisual(block));
        renderer.Scale = new(key.StartsWith('N') ? 1.08f : 1);
        Sprites.SetMaskEnable(masked);
    }
}

/// <summary>A copy of a piece that falls through a hole. The copy leaves the cell above while the real piece comes out below.</summary>
public sealed class Effect_FakeBlockDrop : FakeBlock, ILateUpdate
{
    BlockObject? target;
    Block? targetBlock;
    SlotObject? targetSlot;

    int ILateUpdate.LateOrder => LateOrder.FakeDrops;

    public override void Initialize(SlotObject slot, string parameter, float createDelay, string? spreadBlockKeyID)
    {
        Begin(createDelay);
        ShowBlock(parameter, masked: true);
    }

    public void SetTarget(BlockObject target, SlotObject targetSlot)
    {
        (this.target, targetBlock, this.targetSlot) = (target, target.info, targetSlot);
        Move();
    }

    void Move()
    {
        var way = target!.Object.WorldPosition - targetSlot!.Object.WorldPosition;
        Object.Position = new(way.X, way.Y - Global.SlotOffset, -0.001f);
    }

    public void LateUpdate()
    {
        if (target == null) return;
        Move();
        if (Object.Y <= -Global.SlotOffset || !IsTargetSeen) OnDespawn();
    }

    public override void OnDespawn()
    {
        (target, targetBlock, targetSlot) = (null, null, null);
        base.OnDespawn();
    }

    /// <summary>Whether the real piece is still there. If the real piece is crushed on its way down, the copy disappears too.</summary>
    bool IsTargetSeen => target!.info == targetBlock && target.resourceObject is { Object.Active: true };
}

/// <summary>A copy of a block that hops to the cell where the real one will be placed.</summary>
public sealed class Effect_FakeBlockFly : FakeBlock
{
    static readonly Curve scaleCurve = new((0, 0.85f), (0.25f, 1.25f), (0.6f, 1.5f), (1, 1));
    static readonly Curve moveCurve = new((0, 0), (0.2f, 0.05f), (1, 1));

    public SceneObject? target;

    public override void Initialize(SlotObject slot, string parameter, float createDelay, string? spreadBlockKeyID)
    {
        ShowBlock(parameter, masked: false);
        Sprites.SetSortingOrder(1000);
        Sprites.sr[0].Position = Vector3.Zero;
        Sprites.sr[0].Scale = Vector2.Zero;
        Object.Z = -10;
        delayTime = createDelay;
        target = null;
        base.Initialize(slot, parameter, createDelay, spreadBlockKeyID);
    }

    public override IEnumerator<Wait> ActivateRoutine()
    {
        yield return Wait.NextFrame;
        var piece = Sprites.sr[0];
        Tweens.Value(0, 1, delayTime, at => piece.Scale = new(scaleCurve.Evaluate(at))).With(Ease.Linear);
        Tweens.Value(0, 1, delayTime, at => piece.Position = new(0, (scaleCurve.Evaluate(at) - 1) * Global.SlotOffset * 3, 0)).With(Ease.Linear);
        if (target != null) Object.MoveToWorld(target.WorldPosition with { Z = -10 }, delayTime).With(moveCurve);
        for (float flown = 0; flown <= delayTime; flown += Time.Delta) yield return Wait.NextFrame;
        OnDespawn();
    }

    public override void OnDespawn()
    {
        target = null;
        base.OnDespawn();
    }
}
