using Velmorra.Engine;

namespace Module_3Match;

/// <summary>The special pieces chosen before the level take the place of random plain ones.</summary>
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
        var places = Draw();
        while (places.Count != blockCount)
        {
            yield return Wait.NextFrame;
            while (IsBoardBusy()) yield return Wait.Seconds(0.25f);
            places = Draw();
        }
        if (state == GameState.Play)
        {
            BoardManager.Instance.isInputLock = true;
            int placed = 0;
            foreach (var special in list.SelectMany(data => Enumerable.Repeat(data.block, data.count)))
            {
                // A piece that went meanwhile ends the placing.
                if (!places[placed].IsOnBoard) break;
                Place(special, places[placed++].obj!);
                yield return Wait.Seconds(0.5f);
            }
            BoardManager.Instance.isInputLock = false;
        }
        isPreboosterCreated = true;

        bool IsBoardBusy() => !BoardManager.Instance.IsBoardStable() || BoardManager.Instance.workingActivates.Count > 0
            || TutorialAssistant is { IsActive: true };

        List<Block_Normal> Draw() => TargetAssistant?.GetNormalTargetRandom(Time.Frame, blockCount, isExceptOrange: true, isPatternCheck: true) ?? [];
    }

    static void Place(Block block, BlockObject piece)
    {
        var cell = piece.slot!;
        piece.Delete(isActivateCollect: true);
        var special = BoardManager.Instance.CreateBlock(cell.index, new BlockKey(block), reduceDropInfo: false);
        SpecialBlock.GlowAt(cell, special);
        SpecialBlock.PlayCreateSound(block);
    }
}
