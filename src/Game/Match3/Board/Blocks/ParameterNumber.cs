using System.Globalization;

namespace Module_3Match;

/// <summary>Numbers in the parameters of blocks and activations: hit points, counts, crush ids.</summary>
static class ParameterNumber
{
    /// <summary>Hit points are asked for as text all the time: small numbers are written once.</summary>
    static readonly string[] small = [.. Enumerable.Range(0, 100).Select(n => n.ToString(CultureInfo.InvariantCulture))];

    public static string Text(int number) =>
        (uint)number < (uint)small.Length ? small[number] : number.ToString(CultureInfo.InvariantCulture);

    /// <summary>0 for whatever is no number.</summary>
    public static int Read(string parameter) =>
        int.TryParse(parameter, NumberStyles.Integer, CultureInfo.InvariantCulture, out int number) ? number : 0;
}
