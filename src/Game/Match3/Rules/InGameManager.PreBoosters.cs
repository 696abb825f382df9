using Velmorra.Engine;

namespace Module_3Match;

/// <summary>
/// Puts special pieces in the place of random plain ones: those that the player chose before the level, or got together with extra
/// moves.
/// </summary>
public partial class InGameManager
{
    public static List<PreBoosterData>? preboosters;
    public bool isPreboosterCreated;

    static InGameManager() => GameLoop.OnReset(() => preboosters = null);

    public static void InitPreboosters(List<PreBoosterData>? boosters) => preboosters = boosters;

    public void CreatePreBooster(bool withDelay)
    {
        if (preboosters is { Count: > 0 }) RunInLevel(CreatePreBoosterRoutine(preboosters, withDelay));
        else isPreboosterCreated = true;
    }

    IEnumerator<Wait> CreatePreBoosterRoutine(List<PreBoosterData> list, bool withDelay)
    {
        yield return withDelay ? Wait.Seconds(1.5f) : Wait.NextFrame;
        int blockCount = list.Sum(data => data.count);
        var places = DrawPlaces(blockCount);
        while (places.Count != blockCount)
        {
            yield return Wait.NextFrame;
            while (IsBoardMoving() || TutorialAssistant is { IsActive: true }) yield return Wait.Seconds(0.25f);
            places = DrawPlaces(blockCount);
        }
        foreach (var (special, drawn) in list.SelectMany(data => Enumerable.Repeat(data.block, data.count)).Zip(places))
        {
            var piece = drawn;
            while (state == GameState.Play && (IsBoardMoving() || !piece.IsOnBoard))
            {
                yield return Wait.NextFrame;
                if (IsBoardMoving() || piece.IsOnBoard) continue;
                // The chosen piece has left the board, so another one is chosen. If there is none, the player may move, because
                // only a move can bring new pieces.
                if (DrawPlaces(1) is [var other]) piece = other;
                else BoardManager.Instance.isInputLock = false;
            }
            if (state != GameState.Play) break;
            BoardManager.Instance.isInputLock = true;
            Place(special, piece.obj!);
            yield return Wait.Seconds(0.5f);
        }
        if (state == GameState.Play) BoardManager.Instance.isInputLock = false;
        isPreboosterCreated = true;
    }

    static bool IsBoardMoving() =>
        BoardManager.Instance is { workingActivates.Count: > 0 } or { workingBoosters.Count: > 0 } || !BoardManager.Instance.IsBoardStable();

    List<Block_Normal> DrawPlaces(int count) =>
        TargetAssistant?.GetNormalTargetRandom(Time.Frame, count, isExceptOrange: true, isPatternCheck: true) ?? [];

    static void Place(Block block, BlockObject piece)
    {
        var cell = piece.slot!;
        piece.Delete(isActivateCollect: true);
        var special = BoardManager.Instance.CreateBlock(cell.index, new BlockKey(block), reduceDropInfo: false);
        SpecialBlock.GlowAt(cell, special);
        SpecialBlock.PlayCreateSound(block);
    }
}
