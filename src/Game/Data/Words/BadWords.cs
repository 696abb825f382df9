using System.Text.RegularExpressions;
using Velmorra.Engine.Storage;

namespace Velmorra.Data;

/// <summary>Finds what players shouldn't have to read of each other. The words stand in assets/texts/bad-words.txt.</summary>
public static partial class BadWords
{
    static readonly Regex pattern = Read(Path.Combine(AppFolders.Assets, "texts", "bad-words.txt"));

    public static bool AreIn(string text) => pattern.IsMatch(text);

    static Regex Read(string file)
    {
        var words = File.ReadLines(file).Select(line => line.Trim()).Where(line => line != "" && line[0] != '#').ToLookup(line => line[0] == '*');
        string anywhere = string.Join('|', words[true].Select(word => DrawnOut(word[1..])));
        string alone = string.Join('|', words[false].Select(DrawnOut));
        return new($@"{anywhere}|(?<!\p{{L}})(?:{alone})(?!\p{{L}})", RegexOptions.IgnoreCase | RegexOptions.CultureInvariant);
    }

    /// <summary>Each letter as often as it stands there, or more: "ass" isn't in "as".</summary>
    static string DrawnOut(string word) => SameLetters.Replace(word, static run => $"{run.Value[0]}{{{run.Length},}}");

    [GeneratedRegex(@"(\p{L})\1*")]
    private static partial Regex SameLetters { get; }
}
