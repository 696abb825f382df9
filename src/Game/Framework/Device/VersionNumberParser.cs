using System.Globalization;

namespace Velmorra.Framework;

/// <summary>Makes "1.2.3" the number 10203, so that versions compare as numbers.</summary>
public static class VersionNumberParser
{
    static readonly Dictionary<string, int> parsedVersions = [];

    public static int StringToVersionNumber(string version) => StringArrayToVersionNumber(version.Split('.'));

    public static int StringArrayToVersionNumber(string[] splitVersion) =>
        checked(Part(splitVersion[0]) * 10000 + Part(splitVersion[1]) * 100 + Part(splitVersion[2]));

    static int Part(string text) => int.Parse(text, NumberStyles.Integer, CultureInfo.InvariantCulture);

    // Nothing in the game calls this yet.

    /// <summary>The version as a number, or 0 if the text isn't a version.</summary>
    public static int ParseVersionNumber(string? versionNumberString)
    {
        if (versionNumberString == null) return 0;
        if (parsedVersions.TryGetValue(versionNumberString, out int known)) return known;
        try
        {
            return parsedVersions[versionNumberString] = StringToVersionNumber(versionNumberString);
        }
        catch (Exception error) when (error is FormatException or OverflowException or IndexOutOfRangeException)
        {
            return 0;
        }
    }
}
