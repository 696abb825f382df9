using System.Globalization;
using Velmorra.Engine.UI;

namespace Velmorra.Level;

/// <summary>The number of the level, as it stands on a ribbon.</summary>
public static class LevelTitle
{
    /// <summary>In a league it is a round.</summary>
    public static void ShowLevel(this Label label, int level, bool isLeague) =>
        label.With("Level", level.ToString(CultureInfo.InvariantCulture)).Term = isLeague ? "League_Button_Play_Round" : "Lobby_Button_Play_Level";
}
