using Module_3Match;

namespace Velmorra.Tools;

/// <summary>
/// Finds the move of a player who has just begun. Such a player notices only a few of the possible moves, and makes the one of
/// them that serves the goals best, without aiming for special pieces.
/// </summary>
public static class NewcomerMove
{
    const int Seen = 3, TapWorth = 1;

    /// <summary>The two cells to swap or the one to tap, as in <see cref="CasualMove.Find"/>.</summary>
    public static (SlotObject From, SlotObject To)? Find()
    {
        var matches = InGameManager.Instance.HintAssistant!.GetHintList().hints
            .Select(hint => (From: hint.fromSlot, To: hint.toSlot, Worth: MatchWorth.Of(hint.match)));
        var taps = BoardManager.Instance.slotList.Where(cell => cell.IsSearchable() && cell.IsCrushableOnUserInput())
            .Select(cell => (From: cell, To: cell, Worth: TapWorth));
        var seen = Util.Shuffle([.. matches, .. taps]).Take(Seen).ToList();
        return seen.Count == 0 ? null : seen.MaxBy(move => move.Worth) is var (from, to, _) ? (from, to) : null;
    }
}
