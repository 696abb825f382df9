using System.Numerics;
using Velmorra.Engine;

namespace Module_3Match;

/// <summary>
/// The scene object of a block, which stands, falls and plays animations. These objects come from the pool, and each use gets a
/// new logical <see cref="Block"/>.
/// </summary>
public sealed partial class BlockObject : Component, ILateUpdate
{
    public enum BlockState
    {
        Normal,
        /// <summary>Falling towards its cell.</summary>
        Drop,
        /// <summary>Being crushed, merged, swapped, converted or shuffled.</summary>
        Transform,
    }

    static readonly string[] animationNames = ["dropping", "dropEnd", "idle", "wild", "hint", "crush", "create"];

    BlockState state;

    /// <summary>The cell the block belongs to; while it falls, the one it falls towards.</summary>
    public SlotObject? slot;
    public Block? info;
    public ResourceObject? resourceObject;
    public float dropSpeed;
    public Vector3 moveVector;

    /// <summary>
    /// How useful it would be to hit this block. Missiles choose their targets by it. Computed anew in each frame in which a target
    /// is looked for.
    /// </summary>
    public float targetWeight;

    /// <summary>Those of the animations listed above that the visual really has.</summary>
    public HashSet<string> animationHash { get; set; } = [];

    public BlockState State => state;

    /// <summary>
    /// Changes the state, and tells the block unless <paramref name="isEventInvoke"/> is false. An object that is back in the pool
    /// keeps its state.
    /// </summary>
    public void SetState(BlockState value, bool isEventInvoke = true)
    {
        if (value == state || !Object.IsRunning) return;
        state = value;
        if (isEventInvoke) info?.OnStateChange(value);
    }

    protected override void OnEnable()
    {
        SetState(BlockState.Normal);
        Object.Position = Vector3.Zero;
        dropSpeed = Global.MinVelocity;
        if (info is not { IsCommonBlock: true }) return;
        StopHintMovementAnimation();
        if (info is Block_Normal) StopHintGlowAnimation();
    }

    public void FindAnimationHash()
    {
        animationHash.Clear();
        if (resourceObject?.Animator is not { } animator) return;
        foreach (var name in animationNames)
            if (animator.HasState(name)) animationHash.Add(name);
    }

    /// <summary>Takes the visuals away; the object itself stays active.</summary>
    public void Hide()
    {
        foreach (var child in Object.Children) child.Active = false;
    }

    /// <summary>Plays an animation from its start. False if the visual doesn't have it.</summary>
    bool PlayIfThere(string name)
    {
        if (resourceObject?.Animator is not { } animator || !animationHash.Contains(name)) return false;
        animator.Play(name);
        return true;
    }

    public bool IsFarFromSlot() => slot != null && Object.Y > 0;

    // Nothing in the game calls this yet.

    /// <summary>Where the block is drawn, measured in cells from the board's first cell, the leftmost one of the top row.</summary>
    public Vector2 GetRelativePositionByMap()
    {
        var away = Object.WorldPosition - BoardManager.Instance.firstSlot!.Object.WorldPosition;
        return new Vector2(away.X, away.Y) / Global.SlotOffset;
    }
}
