namespace Velmorra.UI;

/// <summary>Breaks long names of teams into two lines. They have no spaces, and their letters would be tiny in one line.</summary>
public static class LongName
{
    /// <summary>Breaks a name before the capital letter that is nearest to its middle, or in the middle if there is none.</summary>
    public static string Fold(string name, int longestLine = 15)
    {
        if (name.Length <= longestLine) return name;
        int middle = name.Length / 2;
        int end = Enumerable.Range(1, name.Length - 1).Where(i => char.IsUpper(name[i])).DefaultIfEmpty(middle).MinBy(i => Math.Abs(i - middle));
        return $"{name[..end]}\n{name[end..]}";
    }
}
