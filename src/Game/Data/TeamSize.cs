using System.Globalization;

namespace Velmorra.Data;

public static class TeamSize
{
    /// <summary>So many belong to a team at most.</summary>
    public const int Most = 50;

    /// <summary>So many of so many.</summary>
    public static string CountOf(int members) => string.Create(CultureInfo.InvariantCulture, $"{members}/{Most}");
}
