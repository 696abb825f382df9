using Velmorra.Data;
using Velmorra.Engine.Input;

namespace Velmorra.Level;

/// <summary>Tells whether the player skips what is shown after a won level.</summary>
static class WinShow
{
    /// <summary>Whether a tap may skip what is shown after a won level: only for players who have seen it often enough.</summary>
    public static bool CanSkip => PlayerDataManager.Level > OptionDataManager.Ingame_Gameend_Unskippable_Level;

    public static bool IsSkipped => Pointer.WentDown() && CanSkip;
}
