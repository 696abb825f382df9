using Velmorra.Data;
using Velmorra.Engine.Input;

namespace Velmorra.Level;

/// <summary>Lets players skip the celebration of a won level with a tap, once they have seen it often enough.</summary>
static class WinShow
{
    public static bool CanSkip => PlayerDataManager.Level > OptionDataManager.Ingame_Gameend_Unskippable_Level;

    public static bool IsSkipped => Pointer.WentDown() && CanSkip;
}
