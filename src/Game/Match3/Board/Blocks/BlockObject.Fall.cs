using System.Numerics;
using Velmorra.Engine;
using Velmorra.Engine.Sound;

namespace Module_3Match;

/// <summary>How a block falls to its cell and lands. The cells decide where blocks go; a block only follows.</summary>
public sealed partial class BlockObject
{
    /// <summary>Seconds that the landing animation adds to the wait before the match check.</summary>
    const float LandingAnimation = 0.055f;

    int ILateUpdate.LateOrder => LateOrder.BlockFalls;

    public void LateUpdate()
    {
        if (state == BlockState.Transform || info == null) return;
        // A settled piece already lies exactly in its cell.
        if (state == BlockState.Normal && Object.Y == 0) return;
        if (info.IsAttactedAtSlot || !IsFarFromSlot())
        {
            if (state == BlockState.Drop && slot is { HasWaited: true }) Land();
        }
        else if (slot != null)
        {
            Fall(slot);
        }
    }

    void Land()
    {
        Object.Position = Vector3.Zero;
        string? shown = resourceObject?.Animator?.StateName();
        // A block that lands at the lowest speed makes no sound, and its match check doesn't wait for the landing animation.
        bool isFast = dropSpeed != Global.MinVelocity;
        bool isShown = (isFast || shown == "dropping") && shown != "create" && PlayIfThere("dropEnd");
        if (isFast && isShown) Audio.Play("block_land");
        dropSpeed = 0;
        SetState(BlockState.Normal);
        InGameManager.Instance.MatchAssistant?.MatchBlock(this, (isFast && isShown ? LandingAnimation : 0) + Global.MatchDelay, isUpBlockCheckOn: true);
    }

    void Fall(SlotObject cell)
    {
        if (resourceObject?.Animator?.StateName() != "create") PlayIfThere("dropping");
        if (state == BlockState.Normal) dropSpeed = Global.MinVelocity;
        SetState(BlockState.Drop);
        DropPosition();
        if (slot == null || Object.Y > 0) return;
        if (!cell.info.PassToNextSlot(this))
        {
            Object.Position = new(Object.X, 0, 0);
        }
        else if (slot.index.X != cell.index.X)
        {
            float height = Object.Y;
            Object.Position = new(height * (cell.index.X - slot.index.X), height, 0);
        }
    }

    public Vector3 GetDropMoveVector()
    {
        if (!IsFarFromSlot()) return Vector3.Zero;
        if (Object.X == 0) return new(0, -1, 0);
        return new(Object.X > 0 ? -Global.DiagonalVelocity : Global.DiagonalVelocity, -Global.DiagonalVelocity, 0);
    }

    /// <summary>
    /// Moves the falling block for one frame. The block is a child of the cell that it falls to, so its position is the distance
    /// that is left.
    /// </summary>
    public void DropPosition()
    {
        moveVector = GetDropMoveVector();
        var place = Object.Position + moveVector * (dropSpeed * Time.Delta);
        if (moveVector.X > 0 && place.X > 0 || moveVector.X < 0 && place.X < 0) place.X = 0;
        Object.Position = place with { Z = -0.001f };
        dropSpeed += Global.Velocity * Time.Delta;
        FollowBelow();
        dropSpeed = Math.Min(dropSpeed, Global.MaxVelocity);
    }

    /// <summary>Keeps the block from falling faster than the one below it, so that falling blocks keep their distance.</summary>
    void FollowBelow()
    {
        if (slot?.connectedSlots[Direction.Down]?.Blocks[info!.Layer] is not { State: BlockState.Drop, slot: { } cell } below) return;
        if (dropSpeed > below.dropSpeed && slot.index.Y == cell.index.Y + 1) dropSpeed = below.dropSpeed;
    }

    /// <summary>Whether a block that has just landed can be matched now, or must first wait for the block above it.</summary>
    public bool IsMatchableWhenEndDrop(bool isUpBlockCheckOn = true)
    {
        if (slot == null || info == null) return false;
        if (slot.connectedSlots[Direction.Up] is not { } above) return true;
        if (above.Blocks[info.Layer] is not { info: { } upper }) return true;
        if (above.Blocks.Top is not { info: { IsSearchable: true } top }) return true;
        if (isUpBlockCheckOn && info.IsEqualBlock(upper)) return false;
        if (above.GetCurrentDropTargetCount() > 0) return true;
        return top.IsDropable || !upper.IsDropable;
    }
}
