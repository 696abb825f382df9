using Velmorra.Engine;
using Velmorra.Engine.Drawing;
using Velmorra.Engine.Sound;

namespace Module_3Match;

/// <summary>A thing that stands in the way. What is crushed beside it hits it, once for each crush id.</summary>
public abstract class Blocker : Block
{
    /// <summary>The cells of a thing that covers two by two.</summary>
    protected static readonly Int2[] Square = [(0, 0), (0, 1), (1, 0), (1, 1)];

    public override Layer Layer => Layer.Block;

    /// <summary>The chain ends here: what a near hit destroys does not poke its own neighbours.</summary>
    public override void OnNearCrush(CrushInfo info)
    {
        info.nearCrush = false;
        obj?.Run(OnCrush(info));
    }

    /// <summary>What has to be collected before it goes, and how many, for what no hit breaks.</summary>
    public virtual (Block Kind, int Count)? WaitsFor => null;

    /// <summary>Whether a match beside it does anything to it. Only an answer: nothing is touched.</summary>
    /// <param name="piece">One of the match.</param>
    public virtual bool IsHitBeside(Block_Normal? piece) => true;

    protected void PlayState(string name) => obj?.resourceObject?.Animator?.Play(name);

    /// <summary>A match beside it can't harm it: it shakes, so that the player sees that the match was felt.</summary>
    protected void Withstand() => PlayState("Interact");

    protected void PlayEffect(string name)
    {
        if (obj?.slot is { } cell) PlayEffect(name, cell);
    }

    /// <summary>For things of several cells, which show where they were hit.</summary>
    protected Effect? PlayEffect(string name, SlotObject cell) =>
        obj?.resourceObject?.Entity?.GetEffect(name) is { } effect ? BoardManager.Instance.CreateEffect(cell.index, effect) : null;

    /// <summary>For things of several parts: an effect where one of them is, which may show that part leaving.</summary>
    protected Effect? PlayEffectAt(string name, string part)
    {
        if (obj is not { slot: { } cell, resourceObject: { } visual }) return null;
        var effect = PlayEffect(name, cell);
        if (effect == null || visual.Entity?[part] is not { } place) return effect;
        effect.Object.WorldPosition = place.WorldPosition;
        if (place is SpriteRenderer shown && effect.Get<SpriteAssistant>()?.GetFirstSpriteRenderer() is { } leaving) leaving.Sprite = shown.Sprite;
        return effect;
    }

    protected static void Feel(in CrushInfo info)
    {
        if (!info.specialCrush) Haptics.Play(Haptic.Light);
    }

    protected void ShowShape()
    {
        if (obj is { slot: { } cell, resourceObject: { } visual }) SetShape(visual, cell.index);
    }

    /// <summary>What a broken thing leaves behind is more to do; a level that is won asks for no more.</summary>
    protected static void AddToGoal(Block left)
    {
        if (!InGameManager.Instance.isSuccess) InGameManager.Instance.AddMissionCount(left, 1);
    }

    /// <summary>Loses hit points to a hit that keeps its whole power for what lies below.</summary>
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

    /// <summary>The last hit: out of the cell within the frame.</summary>
    protected void Leave(CrushInfo info)
    {
        info.effectDelay = info.despawnDelay = 0;
        obj!.Run(base.Crush(info));
    }
}
