using Velmorra.Engine;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.Sound;

namespace Module_3Match;

/// <summary>
/// A thing that stands in the way and wears down: it loses hit points to matches beside it and to direct hits, one for each
/// crush id, and leaves when none is left.
/// </summary>
public abstract class HitPointBlock : Block
{
    public override Layer Layer => Layer.Block;
    public override string Parameter => ParameterNumber.Text(level);

    /// <summary>The sound of a tap.</summary>
    protected abstract string TouchSound { get; }

    /// <summary>The icon shows the hit points; else the kind's common one.</summary>
    protected virtual bool IconByLevel => false;

    public override Sprite? GetMaptoolIcon(ResourceObject? resource) =>
        IconByLevel ? resource?.SpriteAssistant?.GetSprite(Parameter) : base.GetMaptoolIcon(resource);

    /// <summary>As it stands on the board.</summary>
    public override Sprite? GetMissionIcon(ResourceObject? resource) =>
        resource?.SpriteAssistant?.GetSprite(Parameter) ?? base.GetMissionIcon(resource);

    public override void Initialize(BlockObject? obj, string parameter = "")
    {
        base.Initialize(obj, parameter);
        level = ReadLevel(parameter);
    }

    protected virtual int ReadLevel(string parameter) => ParameterNumber.Read(parameter);

    public override void SetShape(ResourceObject visual, Int2 pos) => visual.SpriteAssistant?.SetSprite(ParameterNumber.Text(level), 0);

    public override void OnInteract()
    {
        base.OnInteract();
        if (TouchSound != "") Audio.Play(TouchSound);
    }

    /// <summary>The chain ends here: what a near hit destroys does not poke its own neighbours.</summary>
    public override void OnNearCrush(CrushInfo info)
    {
        info.nearCrush = false;
        obj?.Run(OnCrush(info));
    }

    protected void PlayState(string name) => obj?.resourceObject?.Animator?.Play(name);

    protected void PlayEffect(string name)
    {
        if (obj is { slot: { } cell } && obj.resourceObject?.Entity?.GetEffect(name) is { } effect)
            BoardManager.Instance.CreateEffect(cell.index, effect);
    }

    protected static void Feel(in CrushInfo info)
    {
        if (!info.specialCrush) Haptics.Play(Haptic.Light);
    }

    protected void ShowShape()
    {
        if (obj is { slot: { } cell, resourceObject: { } visual }) SetShape(visual, cell.index);
    }

    /// <summary>The last hit: out of the cell within the frame.</summary>
    protected void Leave(CrushInfo info)
    {
        info.effectDelay = info.despawnDelay = 0;
        obj!.Run(base.Crush(info));
    }
}
