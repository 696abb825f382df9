using Velmorra.Data;
using Velmorra.Engine.Input;

namespace Velmorra.Level;

/// <summary>What the shows after a won level have in common.</summary>
static class WinShow
{
    /// <summary>A tap cuts them short for players who know them.</summary>
    public static bool CanSkip => PlayerDataManager.Level > OptionDataManager.Ingame_Gameend_Unskippable_Level;

    public static bool IsSkipped => Pointer.WentDown() && CanSkip;
}
