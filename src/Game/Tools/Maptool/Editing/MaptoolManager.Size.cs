using Velmorra.Engine;

namespace Module_3Match;

/// <summary>Moves the level on its board, and resizes the board. Asks first if something would be lost with a row or column.</summary>
public partial class MaptoolManager
{
    void OnShift(Int2 way) =>
        AskToClear(board.IsAnythingBeyond(way, board.Width, board.Height), () => board.MoveAllObject(way.X, way.Y));

    void OnWidthChosen(int width) => AskToClear(
        board.IsAnythingBeyond((0, 0), width, board.Height), () => board.ChangeWidth(width), () => widthControl.SetText(board.Width));

    void OnHeightChosen(int height) => AskToClear(
        board.IsAnythingBeyond((0, 0), board.Width, height), () => board.ChangeHeight(height), () => heightControl.SetText(board.Height));

    /// <param name="show">Called last, whatever the answer: shows the board's real size in place of the typed one.</param>
    static void AskToClear(bool isLost, Action act, Action? show = null)
    {
        const string title = "Something would leave the board", why = "It stands on a row or column that goes, and would be gone for good.";
        act += show;
        if (isLost) Ask(title, why, "Take it away", act, show).Forget();
        else act();
    }
}
