/*
 * Gives floors their hit points: the level is read from the text, and Parameter turns it back into
 * the name of the picture, icons, effect and sound. Crush takes hit points, then either redraws
 * the floor or runs the base crush. Subclasses supply the sound and may override Vibrate.
 */
using Velmorra.Engine;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.Sound;

namespace Module_3Match;

/// <summary>A floor that wears away under what is crushed above it.</summary>
public abstract class WornFloor : Block
{
    public override Layer Layer => Layer.Floor;
    public override string Parameter => ParameterNumber.Text(level);
    public override bool IsAttactedAtSlot => true;
    protected abstract string Sound { get; }

    public override Sprite? GetMaptoolIcon(ResourceObject? resource) => resource?.SpriteAssistant?.GetSprite(Parameter);
    /// <summary>
    /// Prefers a goal picture for this level, and takes the base icon if there is none.
    /// </summary>
    public override Sprite? GetMissionIcon(ResourceObject? resource) =>
        resource?.SpriteAssistant?.GetSprite($"goal {Parameter}") ?? base.GetMissionIcon(resource);

    public override void Initialize(BlockObject? obj, string parameter = "")
    {
        base.Initialize(obj, parameter);
        level = ParameterNumber.Read(parameter);
    }

    public override void SetShape(ResourceObject visual, Int2 pos) => visual.SpriteAssistant?.SetSprite(Parameter, 0);

    protected virtual void Vibrate(in CrushInfo info) { }

    public override IEnumerator<Wait> Crush(CrushInfo info)
    {
        if (obj is not { slot: { } cell, resourceObject: { } visual } self) yield break;
        // Effect and sound come before ReduceHp, because Parameter follows the level: they belong
        // to the level that was hit, not the one left over.
        if (visual.Entity?.GetEffect($"{Parameter}-Crush") is { } effect) BoardManager.Instance.CreateEffect(cell.index, effect);
        Audio.Play($"{Sound}_{Parameter}");
        ReduceHp(ref info);
        Vibrate(info);
        // The base crush gets a fresh CrushInfo with only the blocks and the id, so specialCrush
        // and the delays of the hit aren't passed on.
        if (level >= 1) SetShape(visual, cell.index);
        else self.Run(base.Crush(new(info.block, info.spreadBlock, nearCrush: false, id: info.id)));
    }

    /// <summary>Makes missiles ignore a floor under a blocker, which would take the hit. Only a treat ("O3") lets hits through.</summary>
    public override void AddTargetWeight(BlockObject target)
    {
        if (obj?.slot?.Blocks[Layer.Block]?.info is { IsCommonBlock: false, BlockID: not "O3" }) return;
        base.AddTargetWeight(target);
    }
}
