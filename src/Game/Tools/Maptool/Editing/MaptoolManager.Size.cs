using Velmorra.Engine;

namespace Module_3Match;

/// <summary>Moving the level on its board, and giving the board another size. What stands on a row goes with it: that is asked first.</summary>
public partial class MaptoolManager
{
    void OnShift(Int2 way) =>
        AskToClear(board.IsAnythingBeyond(way, board.Width, board.Height), () => board.MoveAllObject(way.X, way.Y));

    void OnWidthChosen(int width) => AskToClear(
        board.IsAnythingBeyond((0, 0), width, board.Height), () => board.ChangeWidth(width), () => widthControl.SetText(board.Width));

    void OnHeightChosen(int height) => AskToClear(
        board.IsAnythingBeyond((0, 0), board.Width, height), () => board.ChangeHeight(height), () => heightControl.SetText(board.Height));

    static void AskToClear(bool isLost, Action act, Action? stay = null)
    {
        const string title = "Something would leave the board", why = "It stands on a row or column that goes, and would be gone for good.";
        if (isLost) Ask(title, why, "Take it away", act, stay).Forget();
        else act();
    }
}
