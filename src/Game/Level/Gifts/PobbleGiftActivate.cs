using System.Numerics;
using Module_3Match;
using Velmorra.Engine;
using Velmorra.Engine.Animation;
using Velmorra.Engine.Randomness;
using Velmorra.Engine.Sound;

namespace Velmorra.Level;

/// <summary>A gift box flies in over a plain piece and leaves a special one in its place.</summary>
public sealed class PobbleGiftActivate : Activate
{
    /// <summary>The quarters of the view, from the upper right one counter-clockwise.</summary>
    public enum Quadrant { First, Second, Third, Fourth }

    const float Seconds = 0.5f, NudgeSeconds = 0.5f, NudgeStrength = 16;

    static readonly Direction[] beside = [Direction.Up, Direction.Down, Direction.Left, Direction.Right];

    public Animator animator = null!;
    public SceneObject image = null!, FX = null!;
    BlockKey createKey;
    Block_Normal? targetBlock;

    public override void Initialize(SlotObject slot, string parameter = "", float createDelay = 0, string? spreadBlockKeyID = null)
    {
        animator.IsOn = false;
        FX.Active = image.Active = false;
        createKey = BlockKey.Parse(parameter);
        var targets = InGameManager.Instance.TargetAssistant!;
        targetBlock = targets.GetNormalTargetRandom(Time.Frame, 1, isExceptOrange: true, isPatternCheck: true).FirstOrDefault();
        if (targetBlock?.obj?.slot is not { } cell)
        {
            ObjectGenerator.Instance.UnActiveObject(Object);
            return;
        }
        targets.AddFromTargetBlockList(targetBlock);
        base.Initialize(cell, parameter, createDelay, spreadBlockKeyID);
    }

    public override IEnumerator<Wait> ActivateRoutine()
    {
        yield return Run(Appear());
        Audio.Play("fb_pobble_gift_1");
        Object.WorldPosition = slot.Object.WorldPosition;
        Turn(WhereIs(slot));
        FX.Active = image.Active = true;
        animator.IsOn = true;
        animator.Play("Drop");
        yield return Wait.Seconds(Seconds);
        Audio.Play("fb_pobble_gift_2");
        OnDespawn();
    }

    static Quadrant WhereIs(SlotObject cell)
    {
        var place = InGameManager.Instance.CameraAssistant!.MainCam.WorldToViewport(cell.Object.World.Translation);
        if (place.Y >= 0.5f) return place.X >= 0.5f ? Quadrant.First : Quadrant.Second;
        return place.X <= 0.5f ? Quadrant.Third : Quadrant.Fourth;
    }

    /// <summary>Tilts the falling box, more so in the upper half of the screen. On the left it is mirrored.</summary>
    void Turn(Quadrant quadrant)
    {
        var (from, to) = quadrant switch { Quadrant.First => (20, 50), Quadrant.Second => (15, 45), _ => (-15, 15) };
        Object.Rotation = CosmeticRandom.Range(from, to);
        Object.Scale = new Vector2(quadrant is Quadrant.Second or Quadrant.Third ? -1 : 1, 1);
    }

    /// <summary>Puts the special piece in the place of the piece below the box. Called when the box bursts.</summary>
    public void OnAnimationEvent()
    {
        InGameManager.Instance.TargetAssistant!.RemoveFromTargetBlockList(targetBlock!);
        slot.Blocks[Layer.Block]?.Delete(isActivateCollect: true);
        var made = BoardManager.Instance.CreateBlock(slot.index, createKey, reduceDropInfo: false);
        SpecialBlock.GlowAt(slot, made);
        DoBlockShakeEffect();
    }

    public void DoBlockShakeEffect()
    {
        foreach (var way in beside)
            slot.connectedSlots[way]?.Blocks[Layer.Block]?.ShowPullMovementAnimation(way, NudgeSeconds, NudgeStrength);
    }

    protected override void OnWake() => animator.Event += _ => OnAnimationEvent();
}
