using Module_3Match;
using Velmorra.Engine;

namespace Velmorra.Gallery;

/// <summary>Makes one move as soon as the board is open: a tap on a cell, or a swap of two.</summary>
sealed class BoardMove(Int2 from, Int2? to) : Component, IStart
{
    public void Start() => Run(Play());

    IEnumerator<Wait> Play()
    {
        yield return SampleLevel.Ready;
        yield return Wait.Seconds(0.5f);
        Make(from, to);
    }

    public static void Make(Int2 from, Int2? to)
    {
        var board = BoardManager.Instance;
        var cell = board.GetSlot(from)!;
        if (to is { } other) board.Run(InGameManager.Instance.SwapAssistant!.Swap(cell, board.GetSlot(other)!));
        else cell.info.OnClick();
    }
}
