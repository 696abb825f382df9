/*
 * Turns a place on the screen into a column and row with ScreenToPos, then calls the overload that
 * takes a cell. Nothing is checked here: the place may lie beyond the edge, or become (-1, -1) on
 * a board without size, and the overloads deal with that.
 */
using System.Numerics;

namespace Module_3Match;

/// <summary>Editing the cell that lies under a place of the screen.</summary>
public sealed partial class MaptoolBoard
{
    public void CreateSlot(Vector2 screen, Slot? kind)
    {
        var (x, y) = ScreenToPos(screen);
        CreateSlot(x, y, kind);
    }

    public void DeleteSlot(Vector2 screen)
    {
        var (x, y) = ScreenToPos(screen);
        DeleteSlot(x, y);
    }

    public MaptoolBlock? SetBlock(Vector2 screen, Block kind)
    {
        var (x, y) = ScreenToPos(screen);
        return SetBlock(x, y, kind);
    }

    public void DeleteBlock(Vector2 screen, Layer layer)
    {
        var (x, y) = ScreenToPos(screen);
        DeleteBlock(x, y, layer);
    }

    /// <summary>
    /// Null also when the cell had a drop point already, which is selected all the same.
    /// </summary>
    public MaptoolDropPoint? CreateDrop(Vector2 screen)
    {
        var (x, y) = ScreenToPos(screen);
        return CreateDrop(x, y);
    }

    public void DeleteDrop(Vector2 screen)
    {
        var (x, y) = ScreenToPos(screen);
        DeleteDrop(x, y);
    }

    /// <summary>
    /// Null also when the cell is already the selected start of the lesson's move.
    /// </summary>
    public MaptoolTutorialPoint? CreateTutorial(Vector2 screen)
    {
        var (x, y) = ScreenToPos(screen);
        return CreateTutorial(x, y);
    }

    public void DeleteTutorial(Vector2 screen)
    {
        var (x, y) = ScreenToPos(screen);
        DeleteTutorial(x, y);
    }
}
