using System.Globalization;

namespace Velmorra.Analytics;

/// <summary>Writes values as texts, in the same way for every language.</summary>
public static class StringHelper
{
    public static string ObjectToString(object? value) => value switch
    {
        null => "",
        string text => text,
        float number => number.ToString("G7", CultureInfo.InvariantCulture),
        double number => number.ToString("G15", CultureInfo.InvariantCulture),
        IFormattable other => other.ToString(null, CultureInfo.InvariantCulture),
        _ => value.ToString() ?? "",
    };
}
