using Module_3Match;

namespace Velmorra.Tools;

/// <summary>What somebody does who has just begun: a few moves catch the eye, and of these the best one for the goals is made. Special pieces come by chance.</summary>
public static class NewcomerMove
{
    const int Seen = 3, TapWorth = 1;

    /// <summary>As for <see cref="CasualMove.Find"/>.</summary>
    public static (SlotObject From, SlotObject To)? Find()
    {
        var matches = InGameManager.Instance.HintAssistant!.GetHintList().hints.Select(hint => (From: hint.fromSlot, To: hint.toSlot, Worth: MatchWorth.Of(hint.match)));
        var taps = BoardManager.Instance.slotList.Where(cell => cell.IsSearchable() && cell.IsCrushableOnUserInput()).Select(cell => (From: cell, To: cell, Worth: TapWorth));
        var seen = Util.Shuffle([.. matches, .. taps]).Take(Seen).ToList();
        return seen.Count == 0 ? null : seen.MaxBy(move => move.Worth) is var (from, to, _) ? (from, to) : null;
    }
}
