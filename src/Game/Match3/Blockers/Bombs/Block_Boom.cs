using Velmorra.Engine;
using Velmorra.Engine.Sound;

namespace Module_3Match;

/// <summary>
/// A time bomb that must be hit in every move. After a move without a hit, it gets back all its hit points. The last hit lights the
/// fuse, and then the bomb hits the whole board.
/// </summary>
public sealed class Block_Boom : LargeBlock
{
    const int Whole = 3;
    const float Fuse = 1.2f, Flash = 0.03f;

    /// <summary>How many moves the player had made in the level when the bomb was last hit.</summary>
    int oldTotalMoveCount;

    public Block_Boom() => level = Whole;

    public override string BlockID => "O45";
    public override Block Clone() => new Block_Boom { level = level };
    protected override string TouchSound => "ob_boom_touch";

    public override void Initialize(BlockObject? obj, string parameter = "")
    {
        base.Initialize(obj, parameter);
        if (obj != null) InGameManager.Instance.AddCustomEvent("ReduceMoves", OnMove);
    }

    public override void OnDespawn()
    {
        InGameManager.Instance.RemoveCustomEvent("ReduceMoves", OnMove);
        BoardManager.Instance.inputHolders.Remove(this);
    }

    public override void OnEnable()
    {
        base.OnEnable();
        SetNumberSprite(level);
    }

    public override void SetShape(ResourceObject visual, Int2 pos) => visual.Animator?.Play("Initialization");

    void SetNumberSprite(int num) => obj?.resourceObject?.SpriteAssistant?.SetSprite(ParameterNumber.Text(num), 0);

    public override void OnInteract()
    {
        if (level == Whole) base.OnInteract();
    }

    public override IEnumerator<Wait> Crush(CrushInfo info)
    {
        oldTotalMoveCount = InGameManager.Instance.move.Total;
        ReduceHp(ref info);
        Haptics.Play(Haptic.Rigid);
        PlayState($"Crush_{Whole - level}");
        if (level > 0)
        {
            SetNumberSprite(level);
            Audio.Play("ob_boom_1");
            yield break;
        }
        Audio.Play("ob_boom_2");
        var board = BoardManager.Instance;
        board.inputHolders.Add(this);
        obj!.SetState(BlockObject.BlockState.Transform);
        yield return Wait.Seconds(Fuse);
        PlayEffect("Crush");
        yield return Wait.Seconds(Flash);

        var cell = obj.slot!;
        var paint = cell.AnySpreadBlock();
        if (paint == null) board.AreaSpread(cell.index, (-board.map.size.X, board.map.size.X), (-board.map.size.Y, board.map.size.Y));
        BoardBlast.Strike(paint);
        board.inputHolders.Remove(this);
        Haptics.Play(Haptic.Heavy);
        obj.Run(base.Crush(info));
    }

    void OnMove(string _)
    {
        if (IsOnBoard) obj!.Run(waitTurnEnd(InGameManager.Instance.move.Total));
    }

    /// <summary>Waits until all that the move set off is over. If the bomb wasn't hit, it gets back all its hit points.</summary>
    IEnumerator<Wait> waitTurnEnd(int currentTotalMoveCount)
    {
        var game = InGameManager.Instance;
        do yield return Wait.NextFrame;
        while (game.state != InGameManager.GameState.Play || !game.IsGameStoppable());

        if (level is < 1 or >= Whole || oldTotalMoveCount >= currentTotalMoveCount) yield break;
        PlayState($"Crush_{Whole - level}_Initialization");
        level = Whole;
        SetNumberSprite(level);
        Audio.Play("ob_boom_1");
        Haptics.Play(Haptic.Rigid);
    }
}
