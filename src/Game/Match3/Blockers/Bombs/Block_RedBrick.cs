using Velmorra.Engine;
using Velmorra.Engine.Sound;

namespace Module_3Match;

/// <summary>
/// A brick wall overgrown with ivy. When it falls, grass grows where it stood and all around, which raises the goal for grass.
/// </summary>
public sealed class Block_RedBrick : LargeBlock
{
    const int Whole = 5;
    const float Near = 0.1f, Far = 0.2f;

    public Block_RedBrick() => level = Whole;

    public override string BlockID => "O36";
    public override Block Clone() => new Block_RedBrick { level = level };

    /// <summary>The hits that the wall still needs, plus those for the grass that it will leave: two for each of 16 cells.</summary>
    public override int GetMissionWeight() => level + 32;
    protected override string TouchSound => "ob_red_brick_ivy_touch";

    /// <summary>Which picture the wall shows: 1 while it's whole, and one more for each lost hit point.</summary>
    int Stage => Whole + 1 - level;

    public override void OnEnable()
    {
        base.OnEnable();
        PlayState("Idle");
    }

    public override void SetShape(ResourceObject visual, Int2 pos)
    {
        base.SetShape(visual, pos);
        visual.Animator?.Play($"Lv{Stage}");
    }

    public override void OnInteract()
    {
        Haptics.Play(Haptic.Rigid);
        if (obj?.resourceObject is { Animator: { } animator } visual)
        {
            animator.Play("Interact", 1);
            if (animator.PlayingClips(1) > 0) visual.SpriteAssistant?.SetTemporarySortingOrder();
        }
        Audio.Play(TouchSound);
    }

    public override IEnumerator<Wait> Crush(CrushInfo info)
    {
        ReduceHp(ref info);
        Audio.Play($"ob_red_brick_ivy_{Whole - level}");
        PlayEffect($"Crush-{Stage}");
        Vibrate(info);
        if (level > 0)
        {
            ShowShape();
            yield break;
        }
        obj!.SetState(BlockObject.BlockState.Transform);
        PlayState("Crush");
        var cell = obj.slot!.index;
        // These routines run on the board, since the grass still grows when the wall is gone.
        for (int x = -1; x <= 2; x++)
            for (int y = -1; y <= 2; y++) BoardManager.Instance.Run(CreateBlockDelay(cell + (x, y), "F1", IsInsideBlock((x, y)) ? Near : Far));
        yield return Wait.Seconds(Far);
        Leave(info);
    }

    static bool IsInsideBlock(Int2 pivot) => Array.IndexOf(Square, pivot) >= 0;

    /// <summary>Plants grass in a cell after a delay. Grass that grows there already gets back its hit points.</summary>
    static IEnumerator<Wait> CreateBlockDelay(Int2 grassPos, string blockID, float delay)
    {
        yield return Wait.Seconds(delay);
        var board = BoardManager.Instance;
        if (board.GetSlot(grassPos)?.Blocks[Layer.Floor]?.info is Floor_Grass worn) worn.ResetLevel();
        else if (board.CreateBlock(grassPos, new BlockKey(blockID, "2")) is { info: { } grass } placed)
        {
            AddToGoal(grass);
            placed.resourceObject?.Animator?.Play("Spawn");
        }
    }
}
