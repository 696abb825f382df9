/*
 * Builds a panel of buttons over a running board. Each button stands for one or two letters of
 * BoardSketch, which give both its pictures and the pieces that SetOff lays down and plays through
 * BoardMove.
 */
using Module_3Match;
using Velmorra.Engine;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;

namespace Velmorra.Gallery;

/// <summary>A button for each special piece and each pair: it lays them in the middle of the board and sets them off.</summary>
static class SpecialButtons
{
    const int InRow = 8;
    static readonly Int2[] places = [(4, 4), (5, 4)];

    public static SceneObject Build(IEnumerable<string> choices)
    {
        var root = new Rect
        {
            Components = { new Canvas { SortingOrder = 50 } },
            Children = { new Panel(Look.Cream, 716, 180) { Anchors = Anchors.Bottom, Y = 98, Children = { choices.Select(Choice).ToArray() } } },
        };
        root.SetLayer(Layers.Interface);
        return root;
    }

    /// <summary>
    /// Buttons are 86 apart and centred, so number 0 is at x -301 and number 7 at 301. Numbers from
    /// 8 on share the second row, so more than 16 would overlap.
    /// </summary>
    static Button Choice(string pieces, int number) => new(Look.Blue, 82, 72)
    {
        X = (number % InRow - (InRow - 1) / 2f) * 86,
        Y = number < InRow ? 40 : -38,
        Clicked = () => SetOff(pieces),
        Children =
        {
            pieces.Select((piece, i) => new Image(Picture(piece), 50, 50) { X = (i - (pieces.Length - 1) / 2f) * 36, Y = 4, CatchesTouches = false }).ToArray(),
        },
    };

    /// <summary>
    /// Reduces a block key to a picture name: R gives N:R and then R, while - gives S1:H and then
    /// S1H.
    /// </summary>
    static string Picture(char piece) => BoardSketch.Block(piece).Replace("N:", "").Replace(":", "");

    static void SetOff(string pieces)
    {
        var board = BoardManager.Instance;
        // A click during a move is dropped, not kept for later.
        if (board.isInputLock || !board.IsBoardStable()) return;
        for (int i = 0; i < pieces.Length; i++)
        {
            board.GetSlot(places[i])!.Blocks[Layer.Block]?.Delete(false);
            board.CreateBlock(places[i], BlockKey.Parse(BoardSketch.Block(pieces[i])));
        }
        BoardMove.Make(places[0], pieces.Length > 1 ? places[1] : null);
    }
}
