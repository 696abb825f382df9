using System.Collections.Concurrent;
using System.Text.RegularExpressions;
using Velmorra.Engine;
using Velmorra.Engine.Storage;

namespace Velmorra.Data;

/// <summary>
/// Finds crude words and web addresses in what players write. The crude words are listed in assets/texts/bad-words,
/// in one file for each language.
/// </summary>
public static partial class BadWords
{
    /// <summary>The first letter of the East Asian scripts, most of which put no spaces between words.</summary>
    const char Unspaced = '\u2e80';

    /// <summary>
    /// Matches the place between two words in a name without spaces, where the second word begins with a capital letter.
    /// </summary>
    const string Joint = @"(?-i:(?<=\p{Ll})(?=\p{Lu})|(?<=\p{Lu})(?=\p{Lu}\p{Ll}))";

    /// <summary>The word lists of all languages, as a pattern for file names.</summary>
    static readonly string[] all = ["*"];

    static readonly ConcurrentDictionary<(string Folder, string Lists, bool SimpleCheck), Regex> patterns = [];

    /// <summary>Whether a text has crude words of any language, or a web address.</summary>
    public static bool AreIn(string text) => Pattern(all, simpleCheck: true).IsMatch(text) || WebAddress.IsMatch(text);

    /// <summary>Replaces crude words of any language, and web addresses, with stars.</summary>
    public static string Hide(string text) => Hide(text, simpleCheck: true, all);

    /// <summary>Replaces crude words and web addresses with stars.</summary>
    /// <param name="text">What a player wants to say.</param>
    /// <param name="simpleCheck">Whether to look within words too, where a language writes without spaces.</param>
    /// <param name="lists">The lists to use: names of files in the folder, without ".txt".</param>
    public static string Hide(string text, bool simpleCheck, IReadOnlyList<string> lists) =>
        WebAddress.Replace(Pattern(lists, simpleCheck).Replace(text, Stars), Stars);

    static string Stars(Match found) => new('*', found.Length);

    static Regex Pattern(IReadOnlyList<string> lists, bool simpleCheck) => patterns.GetOrAdd(
        (Path.Combine(AppFolders.Assets, "texts", "bad-words"), string.Join(' ', lists), simpleCheck),
        static key => Read(key.Folder, key.Lists.Split(' '), key.SimpleCheck));

    /// <summary>
    /// Makes a pattern from the words in the lists. If the folder is missing, the pattern finds
    /// nothing, and players can still chat.
    /// </summary>
    static Regex Read(string folder, string[] lists, bool simpleCheck)
    {
        IEnumerable<string> files = [];
        // Sorted, so that every system finds the same word where two begin alike.
        if (Directory.Exists(folder)) files = lists.SelectMany(name => Directory.GetFiles(folder, $"{name}.txt")).Order(StringComparer.Ordinal);
        else Log.Once($"There is no {folder}: crude words are not known");
        var words = files.SelectMany(File.ReadLines).Select(line => line.Trim()).Where(line => line != "" && line[0] != '#')
            .ToLookup(word => word[0] == '*' || simpleCheck && word[0] >= Unspaced);
        string anywhere = AnyOf(words[true].Select(word => word.TrimStart('*'))), alone = AnyOf(words[false]);
        return new($@"{anywhere}|(?:(?<!\p{{L}})|{Joint})(?:{alone})(?:(?!\p{{L}})|{Joint})", RegexOptions.IgnoreCase | RegexOptions.CultureInvariant);
    }

    static string AnyOf(IEnumerable<string> words) => string.Join('|', words.Select(DrawnOut).DefaultIfEmpty("(?!)"));

    /// <summary>
    /// Makes a pattern that also finds the word if its letters are repeated more often. Letters may not be
    /// missing: "ass" isn't found in "as".
    /// </summary>
    static string DrawnOut(string word) => SameLetters.Replace(word, static run => $"{run.Value[0]}{{{run.Length},}}");

    [GeneratedRegex(@"(\p{L})\1*")]
    private static partial Regex SameLetters { get; }

    /// <summary>
    /// Finds a web address by how it begins, or by a usual ending such as ".com". Endings that are words themselves are left out.
    /// </summary>
    [GeneratedRegex(@"(?:https?://|www\.)\S+|(?<![\p{L}\d])(?:[\p{L}\d-]+\.)+(?:com|net|org|info|biz|io|gg|tv|xyz|ru|uk|fr|jp|kr|cn|br|eu)(?![\p{L}\d])(?:[/:?]\S*)?",
        RegexOptions.IgnoreCase | RegexOptions.CultureInvariant)]
    private static partial Regex WebAddress { get; }
}
