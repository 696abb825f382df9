using System.Globalization;

namespace Velmorra.Data;

public static class TeamSize
{
    /// <summary>How many members a team has at most.</summary>
    public const int Most = 50;

    /// <summary>A number of members as it is shown, with the most that a team can have: "12/50".</summary>
    public static string CountOf(int members) => string.Create(CultureInfo.InvariantCulture, $"{members}/{Most}");
}
