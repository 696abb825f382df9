using System.Collections.Concurrent;
using System.Text.RegularExpressions;
using Velmorra.Engine;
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

    /// <summary>Of languages.</summary>
    static readonly string[] all = ["*"];

    static readonly ConcurrentDictionary<(string Folder, string Lists, bool SimpleCheck), Regex> patterns = [];

    /// <summary>In whatever language.</summary>
    public static bool AreIn(string text) => Pattern(all, simpleCheck: true).IsMatch(text) || WebAddress.IsMatch(text);

    /// <summary>Puts stars in their place, in whatever language they are.</summary>
    public static string Hide(string text) => Hide(text, simpleCheck: true, all);

    /// <summary>Puts stars in their place.</summary>
    /// <param name="text">What somebody wants to say.</param>
    /// <param name="simpleCheck">Also words within a row of letters, where a language writes without spaces.</param>
    /// <param name="lists">The names of the files.</param>
    public static string Hide(string text, bool simpleCheck, IReadOnlyList<string> lists) =>
        WebAddress.Replace(Pattern(lists, simpleCheck).Replace(text, Stars), Stars);

    static string Stars(Match found) => new('*', found.Length);

    static Regex Pattern(IReadOnlyList<string> lists, bool simpleCheck) => patterns.GetOrAdd(
        (Path.Combine(AppFolders.Assets, "texts", "bad-words"), string.Join(' ', lists), simpleCheck),
        static key => Read(key.Folder, key.Lists.Split(' '), key.SimpleCheck));

    /// <summary>Where they are missing, people can talk all the same.</summary>
    static Regex Read(string folder, string[] lists, bool simpleCheck)
    {
        IEnumerable<string> files = [];
        // In one order everywhere: of two words that begin alike, the first is found.
        if (Directory.Exists(folder)) files = lists.SelectMany(name => Directory.GetFiles(folder, $"{name}.txt")).Order(StringComparer.Ordinal);
        else Log.Once($"There is no {folder}: crude words are not known");
        var words = files.SelectMany(File.ReadLines).Select(line => line.Trim()).Where(line => line != "" && line[0] != '#')
            .ToLookup(word => word[0] == '*' || simpleCheck && word[0] >= Unspaced);
        string anywhere = AnyOf(words[true].Select(word => word.TrimStart('*'))), alone = AnyOf(words[false]);
        return new($@"{anywhere}|(?:(?<!\p{{L}})|{Joint})(?:{alone})(?:(?!\p{{L}})|{Joint})", RegexOptions.IgnoreCase | RegexOptions.CultureInvariant);
    }

    static string AnyOf(IEnumerable<string> words) => string.Join('|', words.Select(DrawnOut).DefaultIfEmpty("(?!)"));

    /// <summary>Each letter as often as it stands there, or more: "ass" isn't in "as".</summary>
    static string DrawnOut(string word) => SameLetters.Replace(word, static run => $"{run.Value[0]}{{{run.Length},}}");

    [GeneratedRegex(@"(\p{L})\1*")]
    private static partial Regex SameLetters { get; }

    /// <summary>Known by its usual endings, but for those that are words themselves.</summary>
    [GeneratedRegex(@"(?:https?://|www\.)\S+|(?<![\p{L}\d])(?:[\p{L}\d-]+\.)+(?:com|net|org|info|biz|io|gg|tv|xyz|ru|uk|fr|jp|kr|cn|br|eu)(?![\p{L}\d])(?:[/:?]\S*)?", RegexOptions.IgnoreCase | RegexOptions.CultureInvariant)]
    private static partial Regex WebAddress { get; }
}
