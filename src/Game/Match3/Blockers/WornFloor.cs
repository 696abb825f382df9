/*
 * Defines floors with hit points, and grass and marble as two kinds of them. A hit reaches a floor
 * through OnCrush, for instance from a coloured piece that is crushed or merged above it.
 * WornFloor.Crush then plays the feedback, takes hit points and either redraws the floor or hands
 * over to the base crush. Grass adds layered sprites and regrowth, while marble filters hits
 * before Crush starts.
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

    public override void Initialize(BlockObject? obj, string parameter = "")
    {
        base.Initialize(obj, parameter);
        level = ParameterNumber.Read(parameter);
    }

    public override void SetShape(ResourceObject visual, Int2 pos) => visual.SpriteAssistant?.SetSprite(Parameter, 0);

    protected virtual void Feel(in CrushInfo info) { }

    public override IEnumerator<Wait> Crush(CrushInfo info)
    {
        if (obj is not { slot: { } cell, resourceObject: { } visual } self) yield break;
        // Effect and sound are named by Parameter, which follows the level, so both must come
        // before ReduceHp. Grass at 2 plays "2-Crush" and ob_grass_2, then drops to 1.
        if (visual.Entity?.GetEffect($"{Parameter}-Crush") is { } effect) BoardManager.Instance.CreateEffect(cell.index, effect);
        Audio.Play($"{Sound}_{Parameter}");
        ReduceHp(ref info);
        Feel(info);
        if (level >= 1) SetShape(visual, cell.index);
        else self.Run(base.Crush(new(info.block, info.spreadBlock, nearCrush: false, id: info.id)));
    }

    /// <summary>Under a blocker it is not worth aiming at.</summary>
    public override void AddTargetWeight(BlockObject target)
    {
        // Returns for a block above that isn't common, except "O3". With an empty cell or a common
        // piece above, the floor gets its weight.
        if (obj?.slot?.Blocks[Layer.Block]?.info is { IsCommonBlock: false, BlockID: not "O3" }) return;
        base.AddTargetWeight(target);
    }
}

/// <summary>Grass: every piece crushed on it takes a hit point.</summary>
public sealed class Floor_Grass : WornFloor
{
    public override string BlockID => "F1";
    public override Block Clone() => new Floor_Grass { level = level };

    /// <summary>The red brick regrows it.</summary>
    public override string RelatedCollectBlockID => "O36";
    protected override string Sound => "ob_grass";

    public override void SetShape(ResourceObject visual, Int2 pos)
    {
        base.SetShape(visual, pos);
        // The two sprites stack by level: at 2 they get orders 2 and 1, at 1 they get 1 and 0.
        visual.SpriteAssistant?.SetSortingOrder(level, 0);
        visual.SpriteAssistant?.SetSortingOrder(level - 1, 1);
    }

    public void ResetLevel()
    {
        // Sets 2 whatever was left, and redraws only while the floor has a cell and a visual.
        level = 2;
        if (obj is { slot: { } cell, resourceObject: { } visual }) SetShape(visual, cell.index);
    }

    /// <summary>With a piece above, the piece gives the feedback.</summary>
    protected override void Feel(in CrushInfo info)
    {
        if (!info.specialCrush && obj?.slot?.Blocks[Layer.Block] == null) Haptics.Play(Haptic.Light);
    }
}

/// <summary>Marble: only special hits wear it.</summary>
public sealed class Floor_Marble : WornFloor
{
    public override string BlockID => "F3";
    public override Block Clone() => new Floor_Marble { level = level };
    protected override string Sound => "ob_marble";

    public override IEnumerator<Wait> OnCrush(CrushInfo info)
    {
        // A plain match above arrives with specialCrush false, so it ends here and the level
        // stays.
        if (info.specialCrush) obj?.Run(Crush(info));
        yield break;
    }
}
