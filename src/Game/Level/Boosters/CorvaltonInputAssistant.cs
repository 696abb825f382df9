using Module_3Match;

namespace Velmorra.Level;

/// <summary>While a booster waits for its place, a touch of a cell is for it and not for the piece.</summary>
sealed class CorvaltonInputAssistant : InputAssistant
{
    internal BoosterEnabler enabler = null!;

    /// <summary>The cell that was touched last, once.</summary>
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
        // A move in place of the press on the taught button would leave the player without the booster.
        if (!enabler.isSelecting) return lesson is { CurrentTutorial.ShownBooster: not null };
        if (!enabler.IsDoubleClick) lastTouchSlot = slot;
        return true;
    }
}
