using Module_3Match;

namespace Velmorra.Level;

/// <summary>While a booster is chosen, the next touch of a cell is for it.</summary>
sealed class LevelInput(LevelDriver driver) : InputAssistant
{
    protected override bool TakesTouch(SlotObject slot) => driver.boosters?.Take(slot) == true;
}
