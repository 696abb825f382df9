using System.Globalization;

namespace Module_3Match;

/// <summary>Numbers in the parameters of blocks and activations: hit points, counts, crush ids.</summary>
static class ParameterNumber
{
    /// <summary>The texts of small numbers, made once, since hit points are asked for as text all the time.</summary>
    static readonly string[] small = [.. Enumerable.Range(0, 100).Select(n => n.ToString(CultureInfo.InvariantCulture))];

    public static string Text(int number) =>
        (uint)number < (uint)small.Length ? small[number] : number.ToString(CultureInfo.InvariantCulture);

    /// <summary>Reads the number in a parameter; 0 if it holds none.</summary>
    public static int Read(string parameter) =>
        int.TryParse(parameter, NumberStyles.Integer, CultureInfo.InvariantCulture, out int number) ? number : 0;
}
