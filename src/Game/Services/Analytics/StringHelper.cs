using System.Globalization;

namespace Velmorra.Analytics;

/// <summary>How values are written as texts, in every language alike.</summary>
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
