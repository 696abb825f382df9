using Module_3Match;

namespace Velmorra.Level;

/// <summary>
/// Takes the touches of the board. While a booster is chosen, a touched cell is for the booster, and its piece can't be moved.
/// </summary>
sealed class CorvaltonInputAssistant : InputAssistant
{
    internal BoosterEnabler enabler = null!;

    /// <summary>Returns the cell that was touched last, and forgets it.</summary>
    public SlotObject? TakeTouched()
    {
        var touched = lastTouchSlot;
        lastTouchSlot = null;
        return touched;
    }

    protected override bool TakesTouch(SlotObject slot)
    {
        var lesson = InGameManager.Instance.TutorialAssistant as CorvaltonTutorialAssistant;
        lesson?.OnTouched(slot);
        // While a lesson points at a booster's button, no piece can be moved. Otherwise a move would take the lesson past the booster.
        if (!enabler.isSelecting) return lesson is { CurrentTutorial.ShownBooster: not null };
        if (!isNoTap) lastTouchSlot = slot;
        return true;
    }
}
