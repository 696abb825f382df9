using Velmorra.Engine;
using Velmorra.Engine.Drawing;
using Velmorra.Engine.Sound;

namespace Module_3Match;

/// <summary>
/// A block in the player's way, such as a box. A match beside it hits most kinds once, however many of the match's pieces lie there.
/// </summary>
public abstract class Blocker : Block
{
    /// <summary>The cells of a block that covers two by two, as offsets from the lower left one.</summary>
    protected static readonly Int2[] Square = [(0, 0), (0, 1), (1, 0), (1, 1)];

    public override Layer Layer => Layer.Block;

    /// <summary>Takes the hit of a block crushed beside this one. If this block breaks, its own neighbours aren't hit.</summary>
    public override void OnNearCrush(CrushInfo info)
    {
        info.nearCrush = false;
        obj?.Run(OnCrush(info));
    }

    /// <summary>
    /// What the block waits for, and how many, such as pieces of its colour. Null if it waits for nothing. For the check that a
    /// level has enough of them.
    /// </summary>
    public virtual (Block Kind, int Count)? WaitsFor => null;

    /// <summary>
    /// Tells the automatic player whether a match beside this block would do anything to it. A real match calls <see
    /// cref="OnNearCrush"/> instead.
    /// </summary>
    /// <param name="piece">One of the matched pieces, for its colour. Null if none of them is a plain piece.</param>
    public virtual bool IsHitBeside(Block_Normal? piece) => true;

    protected void PlayState(string name) => obj?.resourceObject?.Animator?.Play(name);

    /// <summary>Shakes the block when a match beside it can't harm it, so that the player sees that the match was noticed.</summary>
    protected void Withstand() => PlayState("Interact");

    protected void PlayEffect(string name)
    {
        if (obj?.slot is { } cell) PlayEffect(name, cell);
    }

    /// <summary>Plays one of the block's effects over a given cell, so that a large block can show which part of it broke.</summary>
    protected Effect? PlayEffect(string name, SlotObject cell) =>
        obj?.resourceObject?.Entity?.GetEffect(name) is { } effect ? BoardManager.Instance.CreateEffect(cell.index, effect) : null;

    /// <summary>
    /// Plays one of the block's effects at the place of a named part. If the effect has a sprite, it shows the part's picture, so
    /// that the player sees that part leave.
    /// </summary>
    protected Effect? PlayEffectAt(string name, string part)
    {
        if (obj is not { slot: { } cell, resourceObject: { } visual }) return null;
        var effect = PlayEffect(name, cell);
        if (effect == null || visual.Entity?[part] is not { } place) return effect;
        effect.Object.WorldPosition = place.WorldPosition;
        if (place is SpriteRenderer shown && effect.Get<SpriteAssistant>()?.GetFirstSpriteRenderer() is { } leaving) leaving.Sprite = shown.Sprite;
        return effect;
    }

    protected static void Vibrate(in CrushInfo info)
    {
        if (!info.specialCrush) Haptics.Play(Haptic.Light);
    }

    protected void ShowShape()
    {
        if (obj is { slot: { } cell, resourceObject: { } visual }) SetShape(visual, cell.index);
    }

    /// <summary>
    /// Raises a goal by one, since this block leaves behind one more block for it, such as the grass of a broken wall. Does nothing
    /// once the level is won.
    /// </summary>
    protected static void AddToGoal(Block left)
    {
        if (!InGameManager.Instance.isSuccess) InGameManager.Instance.AddMissionCount(left, 1);
    }

    /// <summary>
    /// Takes hit points from the block without weakening the hit: if the block breaks, whatever lies below it is hit with full
    /// power.
    /// </summary>
    protected void WearDown(CrushInfo info)
    {
        PlayEffect("Crush");
        level = Math.Max(0, level - info.power);
        if (level >= 1)
        {
            ShowShape();
            return;
        }
        info.despawnDelay = 0;
        obj!.Run(base.Crush(info));
    }

    /// <summary>Removes the block after its last hit. Its cell is free within the same frame.</summary>
    protected void Leave(CrushInfo info)
    {
        info.effectDelay = info.despawnDelay = 0;
        obj!.Run(base.Crush(info));
    }
}
