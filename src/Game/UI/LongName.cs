namespace Velmorra.UI;

/// <summary>Names of teams have no spaces. A long one goes on below, or its letters would be tiny.</summary>
public static class LongName
{
    /// <summary>Breaks at the capital next to the middle.</summary>
    public static string Fold(string name, int longestLine = 15)
    {
        if (name.Length <= longestLine) return name;
        int middle = name.Length / 2;
        int end = Enumerable.Range(1, name.Length - 1).Where(i => char.IsUpper(name[i])).DefaultIfEmpty(middle).MinBy(i => Math.Abs(i - middle));
        return $"{name[..end]}\n{name[end..]}";
    }
}
