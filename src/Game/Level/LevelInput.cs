using Module_3Match;

namespace Velmorra.Level;

/// <summary>While a booster is chosen, the next touch of a cell is for it; under a panel the board rests.</summary>
sealed class LevelInput(LevelDriver driver) : InputAssistant
{
    public override bool IsInputable() => !driver.IsCovered && base.IsInputable();

    protected override bool TakesTouch(SlotObject slot)
    {
        (driver.TutorialAssistant as LevelTutorial)?.OnTouched(slot);
        return driver.boosters?.Take(slot) == true;
    }
}
