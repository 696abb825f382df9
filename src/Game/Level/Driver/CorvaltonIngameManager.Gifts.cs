using Module_3Match;
using Velmorra.Data;
using Velmorra.Engine;

namespace Velmorra.Level;

/// <summary>A winning streak drops special pieces onto the board soon after the level's start.</summary>
public sealed partial class CorvaltonIngameManager
{
    const float FirstGift = 0.1f, NextGift = 0.3f;

    /// <summary>The special pieces that a winning streak brings. Its first step brings two, and each further step one more.</summary>
    static readonly string[] gifts = ["S2:", "S1:", "S3:", "S4:"];

    public static string[] GiftsOf(int step) => step == 0 ? [] : gifts[..(step + 1)];

    /// <summary>
    /// Drops the gifts, once the board is ready for them. The streak is read at once, since the start of the level ends it.
    /// </summary>
    IEnumerator<Wait> CreatePobbleGiftRoutine(float delay)
    {
        int step = PlayerDataManager.GetPobbleGiftStep();
        activedPobbleGift = step;
        gameEndInfo.lastPobbleGiftStep = step;
        yield return Wait.Seconds(delay);
        if (step == 0) yield break;

        string[] keys = GiftsOf(step);
        while (TutorialAssistant is { IsActive: true } || !isPreboosterCreated) yield return Wait.NextFrame;
        while (state == GameState.Play
            && TargetAssistant!.GetNormalTargetRandom(Time.Frame, keys.Length, isExceptOrange: true, isPatternCheck: true).Count < keys.Length)
            yield return Wait.Seconds(0.1f);

        var board = BoardManager.Instance;
        board.inputHolders.Add(gifts);
        while (state == GameState.Play && (board.workingActivates.Count > 0 || !board.IsBoardStable())) yield return Wait.NextFrame;
        for (int i = 0; i < keys.Length && state == GameState.Play; i++)
            board.CreateActivate(board.firstSlot!.index, Activates.Vexa_PobbleGift, keys[i], FirstGift + i * NextGift);
        while (board.workingActivates.Count > 0) yield return Wait.NextFrame;
        board.inputHolders.Remove(gifts);
    }
}
