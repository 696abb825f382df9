using System.Collections.Concurrent;
using System.Text.RegularExpressions;
using Velmorra.Engine.Storage;

namespace Velmorra.Data;

/// <summary>
/// Finds what players shouldn't have to read of each other: crude words, which stand in assets/texts/bad-words with a file for
/// each language, and ways to other places in the web.
/// </summary>
public static partial class BadWords
{
    /// <summary>From here on lie the scripts that put no spaces between words.</summary>
    const char Unspaced = '\u2e80';

    /// <summary>Names have no spaces: a capital letter begins a new word.</summary>
    const string Joint = @"(?-i:(?<=\p{Ll})(?=\p{Lu})|(?<=\p{Lu})(?=\p{Lu}\p{Ll}))";

    static readonly string folder = Path.Combine(AppFolders.Assets, "texts", "bad-words");
    static readonly string[] allLists = [.. Directory.GetFiles(folder, "*.txt").Select(file => Path.GetFileNameWithoutExtension(file)).Order(StringComparer.Ordinal)];
    static readonly ConcurrentDictionary<string, Regex> patterns = [];

    /// <summary>In whatever language.</summary>
    public static bool AreIn(string text) => Pattern(allLists, simpleCheck: true).IsMatch(text) || WebAddress.IsMatch(text);

    /// <summary>Puts stars in their place, in whatever language they are.</summary>
    public static string Hide(string text) => Hide(text, simpleCheck: true, allLists);

    /// <summary>Puts stars in their place.</summary>
    /// <param name="text">What somebody wants to say.</param>
    /// <param name="simpleCheck">Also words within a row of letters, where a language writes without spaces.</param>
    /// <param name="lists">The names of the files.</param>
    public static string Hide(string text, bool simpleCheck, IReadOnlyList<string> lists) =>
        WebAddress.Replace(Pattern(lists, simpleCheck).Replace(text, Stars), Stars);

    static string Stars(Match found) => new('*', found.Length);

    static Regex Pattern(IReadOnlyList<string> lists, bool simpleCheck) =>
        patterns.GetOrAdd($"{simpleCheck} {string.Join(' ', lists)}", _ => Read(lists, simpleCheck));

    static Regex Read(IReadOnlyList<string> lists, bool simpleCheck)
    {
        var words = lists.SelectMany(name => File.ReadLines(Path.Combine(folder, $"{name}.txt"))).Select(line => line.Trim()).Where(line => line != "" && line[0] != '#')
            .ToLookup(word => word[0] == '*' || simpleCheck && word[0] >= Unspaced);
        string anywhere = string.Join('|', words[true].Select(word => DrawnOut(word.TrimStart('*')))), alone = string.Join('|', words[false].Select(DrawnOut));
        return new($@"{anywhere}|(?:(?<!\p{{L}})|{Joint})(?:{alone})(?:(?!\p{{L}})|{Joint})", RegexOptions.IgnoreCase | RegexOptions.CultureInvariant);
    }

    /// <summary>Each letter as often as it stands there, or more: "ass" isn't in "as".</summary>
    static string DrawnOut(string word) => SameLetters.Replace(word, static run => $"{run.Value[0]}{{{run.Length},}}");

    [GeneratedRegex(@"(\p{L})\1*")]
    private static partial Regex SameLetters { get; }

    /// <summary>Known by its usual endings, but for those that are words themselves.</summary>
    [GeneratedRegex(@"(?:https?://|www\.)\S+|(?<![\p{L}\d])(?:[\p{L}\d-]+\.)+(?:com|net|org|info|biz|io|gg|tv|xyz|ru|uk|fr|jp|kr|cn|br|eu)(?![\p{L}\d])(?:[/:?]\S*)?", RegexOptions.IgnoreCase | RegexOptions.CultureInvariant)]
    private static partial Regex WebAddress { get; }
}
