/*
 * Draws the curtain at its size in cells, keeps the tag up to date and plays the opening. SetShape
 * stretches the parts and lets ShowTag pick the tag for the height; ShowTag stores the tag's text,
 * icon and animator in fields that the later methods read. After each collection, OnCollected
 * calls ShowCount, then ShowCollected while pieces are still missing, or Crush once none are.
 * Crush runs as a coroutine in timed steps and ends by starting the base crush.
 */
using System.Numerics;
using Velmorra.Engine;
using Velmorra.Engine.Animation;
using Velmorra.Engine.Drawing;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.Sound;

namespace Module_3Match;

/// <summary>
/// What the curtain looks like: cloth in the right size, a tag, and how it opens. In the curtain's own units, a cell is 128 wide.
/// </summary>
public sealed partial class Overlay_Curtain
{
    /// <summary>
    /// The first three are lengths in the curtain's units: a cell, the strip below the main cloth,
    /// and the height of the cloth once it has risen. The last three are seconds.
    /// </summary>
    const float CellSize = 128, Hem = 44, Rolled = 28, Burst = 0.65f, Rising = 0.35f, MatchDelay = 0.5f;

    static readonly string[] widened =
        ["curtain_bottom_deco", "curtain_bottom_deco_shadow", "curtain_top_deco", "curtain_top_deco_shadow", "curtain_top", "curtain_top_shadow"];

    /// <summary>
    /// SetShape uses the number of the colour as index, so the order must follow BlockColor, and a
    /// number above 5 would throw.
    /// </summary>
    static readonly Color[] cloths =
        [Color.Hex(0xff4a62), Color.Hex(0x5ede56), Color.Hex(0x52b0ff), Color.Hex(0xffd23c), Color.Hex(0xc07cff), Color.Hex(0xffa23c)];

    TextRenderer? countText;
    SceneObject? objCollectTarget;
    Animator? tagAnimator;

    /// <summary>
    /// Forms the start of a clip name: 7 rows give "Meddium_Hit". The spelling has to match the
    /// clips, so change it only together with them. The burst effects in Crush have names of their
    /// own for the same height bounds.
    /// </summary>
    string TagAnimationHeaderName => Rows <= 5 ? "Small" : Rows <= 8 ? "Meddium" : "Large";
    /// <summary>
    /// Falls back to the curtain's own object as long as no tag with a count text has been found.
    /// </summary>
    Vector3 TagPlace => (objCollectTarget ?? obj!.Object).WorldPosition;

    public string GetBlockColorKey() => color is >= BlockColor.G and <= BlockColor.O ? color.ToString() : "R";

    /// <summary>
    /// The icon of a goal: a small curtain in its colour. The picture of a piece alone would look like a goal for pieces.
    /// </summary>
    public override Sprite? GetMissionIcon(ResourceObject? resource) => resource?.SpriteAssistant?.GetSprite($"goal {GetBlockColorKey()}");

    public override void SetShape(ResourceObject visual, Int2 pos)
    {
        if (visual.Entity is not { } parts) return;
        float wide = CellSize * Columns, high = CellSize * Rows;
        // Puts the pivot on the upper edge of the top row, measured from the centre of the lowest
        // one: 3 rows give 64 + 128 * 2 = 320.
        parts["pivot"]!.Position = new(0, CellSize / 2 + CellSize * (Rows - 1), 0);
        foreach (var name in widened) Resize(name, wide);
        foreach (var name in new[] { "curtain_top_shadow_1", "curtain_top_shadow_2" }) Resize(name, wide + 36);
        var main = Main(parts);
        main.Size = new(wide, high - Hem);
        main.Color = cloths[(int)color];
        // The trim sits where the cloth ends: with 3 rows the cloth is 384 - 44 = 340 high, and
        // the trim is at -340.
        parts["curtain_bottom_deco"]!.Position = new(0, Hem - high, 0);
        parts["curtain_bottom_deco_shadow"]!.Position = new(0, Hem - 5 - high, 0);
        // Equals 64 * (Columns - 1), the middle of the curtain counted from the centre of its
        // first column: 3 columns give 128, 4 give 192.
        parts["tag_parent"]!.Position = new(CellSize / 2 * (Columns - 3) + CellSize, 6, 0);
        ShowTag(visual, parts);

        void Resize(string name, float width)
        {
            // Changes only the width. A part that is missing or isn't a sprite is skipped.
            if (parts[name] is SpriteRenderer part) part.Size = part.Area with { X = width };
        }
    }

    static SpriteRenderer Main(ComponentDictionary parts) => (SpriteRenderer)parts["curtain_main"]!;

    void ShowTag(ResourceObject visual, ComponentDictionary parts)
    {
        parts.SetActiveOn("tag_parent");
        // Goes through all heights that Rows can give, so a tag left on from an earlier size is
        // switched off.
        for (int other = 3; other <= MaxHeight; other++) parts.SetActive($"tag_h_{other}", other == Rows);
        tagAnimator = parts[$"tag_h_{Rows}"]?.Get<Animator>();
        countText = parts[$"tag_count_h_{Rows}"] as TextRenderer;
        objCollectTarget = countText?.Parent;
        if (objCollectTarget is SpriteRenderer icon) icon.Sprite = visual.SpriteAssistant?.GetSprite(GetBlockColorKey());
        ShowCount(level);
    }

    void ShowCount(int count)
    {
        if (countText != null) countText.Text = count > 0 ? ParameterNumber.Text(count) : "";
    }

    void ShowCollected()
    {
        PlayEffect("reduce_hp", TagPlace);
        tagAnimator?.Play(TagAnimationHeaderName + "_Hit");
        Audio.Play("ob_shutter_block_collect");
    }

    /// <summary>Opens the curtain: the tag swells, the cloth rises, and rod and tag burst. Then the pieces behind it may match.</summary>
    public override IEnumerator<Wait> Crush(CrushInfo info)
    {
        var parts = obj!.resourceObject!.Entity!;
        tagAnimator?.Play(TagAnimationHeaderName + "_Crush");
        Audio.Play("ob_shutter_break");
        PlayEffect("crush_1", TagPlace);
        yield return Wait.Seconds(Burst);

        var main = Main(parts);
        // Cloth and trim move for the same time, so the lower edge stays together while it rises.
        main.SizeTo(main.Area with { Y = Rolled }, Rising);
        parts["curtain_bottom_deco"]!.MoveYTo(-5, Rising);
        parts["curtain_bottom_deco_shadow"]!.MoveYTo(-5, Rising);
        yield return Wait.Seconds(Rising);

        var bits = PlayEffect($"crush_tag_{(Rows <= 5 ? "small" : Rows <= 8 ? "medium" : "large")}", TagPlace);
        (bits?.Object.Find("Particle/fragments_2") as Particles)?.UseSprites($"{GetBlockColorKey()}_Shard");
        BurstRod(parts["curtain_top_deco"]!.WorldPosition + new Vector3(Global.SlotOffset / 2f, 0, 0));
        parts.SetActiveOff("tag_parent");

        // Must come before the base crush starts, because the cells are found from the curtain's
        // own slot. Cells without a block are skipped.
        foreach (var offset in InitialShape)
            if (BoardManager.Instance.GetSlot(obj.slot!.index + offset)?.Blocks[Layer.Block] is { } freed)
                InGameManager.Instance.MatchAssistant?.MatchBlock(freed, MatchDelay + info.effectDelay + info.despawnDelay, isUpBlockCheckOn: false);
        obj.Run(base.Crush(info));
    }

    /// <summary>Bursts the rod, with one group of splinters for each column that the curtain is wide.</summary>
    void BurstRod(Vector3 place)
    {
        if (PlayEffect("crush_bar", place) is not { } burst) return;
        // Each child's name needs a number after "Group", or the parse throws. With 3 columns
        // "Group3" stays on and "Group4" is switched off.
        foreach (var group in burst.Object.Children)
            group.Active = int.Parse(group.Name["Group".Length..], System.Globalization.CultureInfo.InvariantCulture) <= Columns;
    }

    Effect? PlayEffect(string name, Vector3 place)
    {
        // Returns null if the curtain has no slot or visual, or the effect is missing; callers
        // then go on without it.
        if (obj is not { slot: { } cell, resourceObject.Entity: { } parts } || parts.GetEffect(name) is not { } template) return null;
        var effect = BoardManager.Instance.CreateEffect(cell.index, template);
        if (effect != null) effect.Object.WorldPosition = place;
        return effect;
    }
}
