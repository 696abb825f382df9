using System.Globalization;
using Velmorra.Data;
using Velmorra.Engine.UI;

namespace Velmorra.Level;

/// <summary>Writes the number of a level on a label.</summary>
public static class LevelTitle
{
    /// <summary>Shows the number of a level, or of a league's round.</summary>
    public static void ShowLevel(this Label label, int level, bool isLeague) =>
        label.With("Level", level.ToString(CultureInfo.InvariantCulture)).Term = isLeague ? "League_Button_Play_Round" : "Lobby_Button_Play_Level";

    /// <summary>Shows how far a player has come: the next level, or that all are won.</summary>
    public static void ShowReached(this Label label, int level)
    {
        if (SpecDataManager.Instance.IsOverMaxLevel(level)) label.Term = "Level_AllWon";
        else label.ShowLevel(level, isLeague: false);
    }
}
