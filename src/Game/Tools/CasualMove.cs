using Module_3Match;

namespace Velmorra.Tools;

/// <summary>
/// What a casual player would do next: whatever joins or makes special pieces, then a tap on one that lies ready, then the row
/// that serves the goals best.
/// </summary>
public static class CasualMove
{
    /// <summary>A tap goes from a cell to itself. Null when there is nothing to do but wait.</summary>
    public static (SlotObject From, SlotObject To)? Find()
    {
        var found = InGameManager.Instance.HintAssistant!.GetHintList();
        var best = found.hints.Find(hint => hint.mixType != null) ?? found.specialHints.FirstOrDefault();
        if (best == null && BoardManager.Instance.slotList.Find(cell => cell.IsSearchable() && cell.IsCrushableOnUserInput()) is { } ready) return (ready, ready);
        best ??= found.hints.MaxBy(hint => MatchWorth.Of(hint.match));
        return best == null ? null : (best.fromSlot, best.toSlot);
    }
}
