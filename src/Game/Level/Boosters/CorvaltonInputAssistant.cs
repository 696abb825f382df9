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
        (InGameManager.Instance.TutorialAssistant as CorvaltonTutorialAssistant)?.OnTouched(slot);
        if (!enabler.isSelecting) return false;
        lastTouchSlot = slot;
        return true;
    }
}
