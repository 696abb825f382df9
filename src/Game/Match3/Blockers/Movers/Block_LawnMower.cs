using System.Globalization;
using Velmorra.Engine;
using Velmorra.Engine.Drawing;
using Velmorra.Engine.Sound;
using static Module_3Match.BlockObject.BlockState;

namespace Module_3Match;

/// <summary>
/// Runs on pieces of its colour, wherever they are crushed. Full, it drives off and mows all that lies before it. Levels write
/// "U-R-5": the way it looks, its colour, and how many pieces it needs.
/// </summary>
public sealed partial class Block_LawnMower : Blocker
{
    public enum Direction { U, D, L, R }

    static readonly Int2[][] shapes = [[(0, 0), (0, 1)], [(0, 0), (0, -1)], [(0, 0), (-1, 0)], [(0, 0), (1, 0)]];

    public Direction direction;
    public BlockColor color;
    int effectCount;
    bool isDriving;
    string targetCollectKey = "";
    TextRenderer? countText;

    public bool IsClear { get; private set; }

    public override string BlockID => "O35";
    public override string Parameter => string.Create(CultureInfo.InvariantCulture, $"{direction}-{color}-{level}");
    public override Block Clone() => new Block_LawnMower { direction = direction, color = color, level = level };
    public override bool IsAttactedAtSlot => true;
    public override bool IsSearchable => false;
    public override bool IsDropable => false;
    public override bool IsSwapable => false;

    /// <summary>Until it drives off: its own way begins with the floor below it.</summary>
    public override bool StopsHits => !isDriving;

    public override IReadOnlyList<Int2> InitialShape => shapes[(int)direction];

    public override void Initialize(BlockObject? obj, string parameter = "")
    {
        base.Initialize(obj, parameter);
        var parts = parameter.Split(parameter.Contains('_') ? '_' : '-');
        if (parts[0] != "") direction = Read<Direction>(parts[0]);
        if (parts.Length > 1) color = Read<BlockColor>(parts[1]);
        if (parts.Length > 2) level = ParameterNumber.Read(parts[2]);
        IsClear = false;
    }

    /// <summary>The first value for whatever is none.</summary>
    static T Read<T>(string text) where T : struct, Enum => Enum.TryParse(text, out T value) && Enum.IsDefined(value) ? value : default;

    public override void OnEnable()
    {
        base.OnEnable();
        effectCount = 0;
        PlayState("Idle");
        targetCollectKey = new Block_Normal { color = color }.CollectKey;
        InGameManager.Instance.CollectAssistant?.AddCollector(targetCollectKey, level, Collect);
    }

    public override void OnDespawn()
    {
        InGameManager.Instance.CollectAssistant?.RemoveCollector(targetCollectKey, Collect);
        base.OnDespawn();
    }

    public override IEnumerator<Wait> OnCrush(CrushInfo info) { yield break; }
    public override void OnNearCrush(CrushInfo info) { }

    public void Collect(CollectInfo info)
    {
        var game = InGameManager.Instance;
        if (IsClear || game.state == InGameManager.GameState.Stop || game.CollectAssistant is not { } bus) return;
        if (--level <= 0)
        {
            IsClear = true;
            bus.RemoveCollector(targetCollectKey, Collect);
            // The level must not end before it has driven off: it may be the last goal.
            obj!.SetState(Transform);
        }
        effectCount++;
        var place = obj!.resourceObject?.SpriteAssistant?.GetFirstSpriteRenderer()?.WorldPosition ?? obj.Object.WorldPosition;
        bus.PlayCollectAnimation(info.startPos, place, info.blockKey.GetNewBlock()!, info.delay, OnCollected, CollectType.Bezier);
    }

    void OnCollected()
    {
        effectCount--;
        if (!IsOnBoard) return;
        ShowCount();
        Audio.Play("match_collect");
        Haptics.Play(Haptic.Light);
        CreateCollectEffect();
        if (level <= 0 && effectCount <= 0) obj!.Run(Crush(new(null, effectDelay: 0.6f, nearCrush: false)));
    }

    public override IEnumerator<Wait> Crush(CrushInfo info)
    {
        obj!.SetState(Transform);
        CreateCollectEffect();
        yield return Wait.Seconds(0.3f);
        info.despawnDelay = 0.8f;
        isDriving = true;
        obj.Hide();
        BoardManager.Instance.CreateActivate(obj.slot!.index, Activates.Block_LawnMower_Crush, $"{direction}-{color}", 0.55f);
        obj.Run(base.Crush(info));
    }

    /// <summary>Missiles favour the pieces that it waits for.</summary>
    public override void AddTargetWeight(BlockObject target)
    {
        if (target.info is Block_Child) return;
        foreach (var piece in BoardManager.Instance.GetBlocks(new("N", color.ToString()), isSearchableCheck: true)) piece.targetWeight += 1;
    }
}
