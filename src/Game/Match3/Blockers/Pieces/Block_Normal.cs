/*
 * Implements the coloured piece: its colour decides its letter, collect key, icon, sprites and
 * crush effect, all looked up through Index. Initialize sets the colour from the level's parameter
 * or at random. When a piece is crushed, CrushAnimationRoutine supplies the animation and the
 * wait, while OnHide shows the effect and passes the hit to the floor. Merge passes that hit on as
 * well, so both ways of leaving the cell wear the floor through LayerCrush.
 */
using Velmorra.Engine;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.Sound;

namespace Module_3Match;

/// <summary>The plain coloured piece, of which matches are made.</summary>
public sealed class Block_Normal : Block
{
    /// <summary>
    /// The three arrays run in parallel, and a position in them is also the numeric value of the
    /// colour. A new colour needs an entry at the same place in each.
    /// </summary>
    static readonly string[] letters = ["R", "G", "B", "Y", "P", "O"];
    static readonly string[] collectKeys = ["NR", "NG", "NB", "NY", "NP", "NO"];
    static readonly string[] crushEffects = ["R-Crush", "G-Crush", "B-Crush", "Y-Crush", "P-Crush", "O-Crush"];

    public BlockColor color;

    /// <summary>
    /// A colour outside the known range reads as 0, so it looks and matches like "R" instead of
    /// breaking the array lookups.
    /// </summary>
    int Index => color is > 0 and <= BlockColor.O ? (int)color : 0;

    public override string BlockID => "N";
    public override string Parameter => letters[Index];
    public override Layer Layer => Layer.Block;
    public override Block Clone() => new Block_Normal { color = color };
    public override bool IsCommonBlock => true;
    public override string CollectKey => collectKeys[Index];
    public override int GetMissionWeight() => color == BlockColor.O ? 4 : 1;
    public override bool IsCountMissionByBoard => false;
    public override bool IsCollectAnimationPlayable => true;
    public override bool IsHaveCrushAnimation => true;
    public override int MaptoolOrder => -1;
    public override bool IsMapToolAutoTrackable => false;

    public override bool IsEqualBlock(Block? other) => other is Block_Normal piece && piece.Index == Index;
    public override bool IsEqualBlock(BlockKey other) => other.id == "N" && other.parameter == Parameter;

    public override Sprite? GetMaptoolIcon(ResourceObject? resource) => resource?.SpriteAssistant?.GetSprite(Parameter);
    public override Sprite? GetMissionIcon(ResourceObject? resource) => GetMaptoolIcon(resource);

    /// <summary>
    /// The upper bound is exclusive, so the result is 0 to 5, one for each letter.
    /// </summary>
    public static BlockColor GetRandomColor() => (BlockColor)KTRandom.GetUniversalRandomValue(0, 6);

    public override void Initialize(BlockObject? obj, string parameter = "")
    {
        base.Initialize(obj, parameter);
        // "G" is found at 1 and becomes colour 1. An empty or unknown parameter gives -1 and so a
        // random colour.
        int known = Array.IndexOf(letters, parameter);
        color = known >= 0 ? (BlockColor)known : GetRandomColor();
    }

    public override void OnEnable()
    {
        base.OnEnable();
        if (color == BlockColor.O && InGameManager.Instance.IsMissionBlock(this))
            InGameManager.Instance.InvokeEvent(InGameManager.EventType.OnCCWChange, new(this, param: 3));
    }

    public override void SetShape(ResourceObject visual, Int2 pos)
    {
        visual.SpriteAssistant?.SetSprite(Parameter, 0);
        visual.SpriteAssistant?.SetSprite(Parameter, 1);
    }

    public override void OnInteract() { }

    /// <summary>
    /// Plays the crush of a matched piece and waits for its end. A piece that a goal or blocker collects only waits, and so does a
    /// piece that no match has crushed.
    /// </summary>
    public override IEnumerator<Wait> CrushAnimationRoutine(CrushInfo info)
    {
        var level = InGameManager.Instance;
        // A missing CollectAssistant gives null, which counts as no collector, so the animation
        // still plays.
        if (info.parameter == "3Match" && !level.IsMissionBlock(this) && level.CollectAssistant?.IsExistCollector(CollectKey) != true)
            obj?.resourceObject?.Animator?.Play("crush");
        yield return Wait.Seconds(Global.Normal3MatchCrushDelay);
    }

    public override void OnHide(CrushInfo info)
    {
        if (obj is not { Object.IsRunning: true, slot: { } slot } self) return;
        base.OnHide(info);
        // The effect is created for the cell and then moved to the piece's own position, which can
        // differ from the cell's while the piece is moving.
        if (self.resourceObject?.Entity?.GetEffect(crushEffects[Index]) is { } template
            && BoardManager.Instance.CreateEffect(slot.index, template) is { } effect)
            effect.Object.WorldPosition = self.Object.WorldPosition;
        if (!info.specialCrush) Haptics.Play(Haptic.Light);
        LayerCrush(slot, info);
    }

    /// <summary>Hits the floor under the piece, as a part of the same crush.</summary>
    public void LayerCrush(SlotObject? slot, in CrushInfo info)
    {
        if (slot?.Blocks[Layer.Floor] is not { info: { } floor } below) return;
        // Power is raised to at least 1, so a hit with power 0 still reaches the floor as 1, while
        // 3 stays 3. The id is kept, which ties the floor hit to the same crush.
        below.Run(floor.OnCrush(new(this, specialCrush: info.specialCrush, nearCrush: false, power: Math.Max(1, info.power), id: info.id)));
    }

    public override IEnumerator<Wait> Merge(CrushInfo info)
    {
        if (obj is not { } self) yield break;
        // The slot is read before the merge starts, so the floor hit doesn't depend on whether the
        // piece is still in its cell.
        var slot = self.slot;
        self.Run(base.Merge(info));
        LayerCrush(slot, info);
    }
}
