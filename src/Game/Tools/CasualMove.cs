using Module_3Match;

namespace Velmorra.Tools;

/// <summary>
/// Finds the move that a casual player would make: one that combines or makes special pieces, else a tap on a special piece,
/// else the match that serves the goals best.
/// </summary>
public static class CasualMove
{
    /// <summary>The two cells to swap; for a tap both are the same. Null if there is no move at the moment.</summary>
    public static (SlotObject From, SlotObject To)? Find()
    {
        var found = InGameManager.Instance.HintAssistant!.GetHintList();
        var best = found.hints.Find(hint => hint.mixType != null) ?? found.specialHints.FirstOrDefault();
        if (best == null && BoardManager.Instance.slotList.Find(cell => cell.IsSearchable() && cell.IsCrushableOnUserInput()) is { } ready)
            return (ready, ready);
        best ??= found.hints.MaxBy(hint => MatchWorth.Of(hint.match));
        return best == null ? null : (best.fromSlot, best.toSlot);
    }
}
