using System.Globalization;
using Velmorra.Engine;
using Velmorra.Engine.Sound;

namespace Module_3Match;

/// <summary>
/// Hides a whole area, and no hit breaks it: it opens when enough pieces of its colour were collected anywhere on the board.
/// Levels write it as "3_5_R_12": width, height, colour and count.
/// </summary>
public sealed partial class Overlay_Curtain : Block
{
    /// <summary>The tallest that has a tag.</summary>
    public const int MaxHeight = 11;

    public int width = 3, height = 3;
    public BlockColor color;

    /// <summary>It has all its pieces, of which the last may still be in the air.</summary>
    bool isClear;
    bool isCrushed;
    int effectCount;
    string targetCollectKey = "";

    public override string BlockID => "V2";
    public override string Parameter => string.Create(CultureInfo.InvariantCulture, $"{width}_{height}_{color}_{level}");
    public override Layer Layer => Layer.Overlay;
    public override Block Clone() => new Overlay_Curtain { width = width, height = height, color = color, level = level };
    public override bool IsAttactedAtSlot => true;
    public override bool IsSearchable => false;
    public override bool IsDropable => false;
    public override bool IsSwapable => false;
    public override bool StopsHits => true;

    /// <summary>Column by column, from the lower left cell.</summary>
    public override IReadOnlyList<Int2> InitialShape =>
        [.. from x in Enumerable.Range(0, width) from y in Enumerable.Range(0, height) select new Int2(x, y)];

    public override void Initialize(BlockObject? obj, string parameter = "")
    {
        base.Initialize(obj, parameter);
        if (!parameter.Contains('_')) return;
        var parts = parameter.Split('_');
        if (parts.Length != 4 || !Enum.TryParse(parts[2], out color) || !Enum.IsDefined(color)) throw new FormatException($"\"{parameter}\" isn't like \"{Parameter}\"");
        (width, height, level) = (LevelText.Int(parts[0]), LevelText.Int(parts[1]), LevelText.Int(parts[3]));
        if (width < 1 || height is < 3 or > MaxHeight) throw new FormatException($"a curtain is 3 to {MaxHeight} cells high, not \"{parameter}\"");
        isClear = false;
    }

    public override void OnEnable()
    {
        base.OnEnable();
        targetCollectKey = new Block_Normal { color = color }.CollectKey;
        InGameManager.Instance.CollectAssistant?.AddCollector(targetCollectKey, level, Collect);
    }

    public override void OnDespawn()
    {
        InGameManager.Instance.CollectAssistant?.RemoveCollector(targetCollectKey, Collect);
        base.OnDespawn();
    }

    public override IEnumerator<Wait> OnCrush(CrushInfo info) { yield break; }

    /// <summary>One more piece is on its way here.</summary>
    public void Collect(CollectInfo info)
    {
        var game = InGameManager.Instance;
        if (isClear || game.state == InGameManager.GameState.Stop || game.CollectAssistant is not { } bus) return;
        if (--level <= 0)
        {
            isClear = true;
            bus.RemoveCollector(targetCollectKey, Collect);
            // The level must not end before it has opened: it may be the last goal.
            obj!.SetState(BlockObject.BlockState.Transform);
        }
        effectCount++;
        bus.PlayCollectAnimation(info.startPos, TagPlace, info.blockKey.GetNewBlock()!, info.delay, OnCollected, CollectType.Bezier);
    }

    void OnCollected()
    {
        effectCount--;
        if (!IsOnBoard) return;
        int left = level + effectCount;
        ShowCount(left);
        Haptics.Play(Haptic.Light);
        if (left > 0)
        {
            ShowCollected();
        }
        else if (!isCrushed)
        {
            isCrushed = true;
            obj!.Run(Crush(new(null, nearCrush: false, power: 0)));
        }
    }

    /// <summary>Missiles favour the pieces that it waits for.</summary>
    public override void AddTargetWeight(BlockObject target)
    {
        if (target.info is Block_Child) return;
        foreach (var piece in BoardManager.Instance.GetBlocks(new("N", color.ToString()), isSearchableCheck: true)) piece.targetWeight += 1;
    }
}
