using Velmorra.Engine;
using Velmorra.Engine.Animation;

namespace Module_3Match;

/// <summary>
/// What a special piece does together with the piece that it was swapped with. It runs on the board, so it outlives the swap
/// that started it.
/// </summary>
public abstract class Mix
{
    /// <summary>The cell that the dragged piece moves into.</summary>
    protected SlotObject slot = null!;
    protected SwapInfo? swapInfo;
    protected float createDelay;

    protected SlotObject A => swapInfo!.slotA;
    protected SlotObject B => swapInfo!.slotB!;

    /// <summary>The piece that was swapped with the special piece of type <typeparamref name="T"/>.</summary>
    protected Block? PartnerOf<T>() where T : SpecialBlock => (A.Blocks[Layer.Block]?.info is T ? B : A).Blocks[Layer.Block]?.info;

    public virtual void Initialize(SlotObject slot, SwapInfo? swapInfo, float createDelay)
    {
        (this.slot, this.swapInfo, this.createDelay) = (slot, swapInfo, createDelay);
        BoardManager.Instance.Run(ActivateRoutine());
    }

    protected abstract IEnumerator<Wait> ActivateRoutine();

    /// <summary>Locks or releases the combination's cells. Locks are counted: each needs its release.</summary>
    protected void SetStateTransform(bool isTransform)
    {
        var state = isTransform ? SlotObject.SlotState.Transform : SlotObject.SlotState.Normal;
        if (swapInfo == null)
        {
            slot.SetState(state);
            return;
        }
        A.SetState(state);
        B.SetState(state);
    }

    /// <summary>Flies the dragged piece into the cell of the combination, while both pieces play their animation.</summary>
    protected IEnumerator<Wait> SwapAnimationRoutine()
    {
        if (swapInfo == null) yield break;
        foreach (var block in A.Blocks.NonAttached)
        {
            Stir(block);
            block.Object.MoveToWorld(B.Object.WorldPosition, Global.SwapDuration).With(Ease.InBack);
        }
        foreach (var block in B.Blocks.NonAttached) Stir(block);
        yield return Wait.Seconds(Global.SwapDuration);
    }

    void Stir(BlockObject block)
    {
        block.info!.MixAnimation(swapInfo);
        block.SetState(BlockObject.BlockState.Transform);
    }

    /// <summary>
    /// Begins a combination: locks both cells, carries paint along and brings the pieces together. Only the combination of a colour
    /// bomb and a plain piece begins in another way.
    /// </summary>
    protected IEnumerator<Wait> Open()
    {
        SetStateTransform(true);
        if (createDelay > 0) yield return Wait.Seconds(createDelay);
        SpreadPaint(A, B);
        yield return BoardManager.Instance.Run(SwapAnimationRoutine());
    }

    /// <summary>Paints the second cell if the first one is painted.</summary>
    protected static void SpreadPaint(SlotObject from, SlotObject to)
    {
        if (from.ExistSpread() && !to.ExistSpread()) BoardManager.Instance.Run(to.info.Spread(new(null, from.AnySpreadBlock())));
    }

    /// <summary>Collects and removes both pieces, without setting them off.</summary>
    protected void DeletePieces()
    {
        A.Blocks[Layer.Block]?.Delete(isActivateCollect: true);
        B.Blocks[Layer.Block]?.Delete(isActivateCollect: true);
    }

    protected Activate? CreateActivate(Activates kind, string parameter = "", Block? spread = null) =>
        BoardManager.Instance.CreateActivate(slot.index, kind, parameter, 0, spread?.BlockID);
}
