using System.Globalization;
using Velmorra.Data;
using Velmorra.Engine.UI;

namespace Velmorra.Level;

/// <summary>The number of the level, as it stands on a ribbon.</summary>
public static class LevelTitle
{
    /// <summary>In a league it is a round.</summary>
    public static void ShowLevel(this Label label, int level, bool isLeague) =>
        label.With("Level", level.ToString(CultureInfo.InvariantCulture)).Term = isLeague ? "League_Button_Play_Round" : "Lobby_Button_Play_Level";

    /// <summary>How far a player has come. Behind the last level there is no next one.</summary>
    public static void ShowReached(this Label label, int level)
    {
        if (SpecDataManager.Instance.IsOverMaxLevel(level)) label.Term = "Level_AllWon";
        else label.ShowLevel(level, isLeague: false);
    }
}
