/*
 * Compares the JSON files of each language folder with those of the original language, term by
 * term. Read flattens a folder into one dictionary, so a term may stand in a different file in
 * each language, and the file names only serve the reports.
 */
using System.Text.Json;
using System.Text.RegularExpressions;
using Velmorra.Data;

namespace Velmorra.Tables;

/// <summary>Checks that every text exists in all languages, with the same placeholders.</summary>
static partial class Translations
{
    const string Original = "en";

    public static void Check(string assets, TableReport report)
    {
        string folder = Path.Combine(assets, "texts");
        var texts = Read(Path.Combine(folder, Original));
        foreach (string language in Directory.GetDirectories(folder).Where(HoldsTexts).Select(name => Path.GetFileName(name))
                .Where(name => name != Original).Order(StringComparer.Ordinal))
        {
            var translated = Read(Path.Combine(folder, language));
            // Each term that is found is removed from the translation, so what remains after this
            // loop are the terms that the original lacks.
            foreach (var (term, (file, text)) in texts)
                if (!translated.Remove(term, out var own)) report.Add($"texts/{language}/{file}", $"{term} is missing");
                else if (!Places(text).SetEquals(Places(own.Text)))
                    report.Add($"texts/{language}/{own.File}", $"{term} has other places than in {Original}: {text}");
            foreach (var (term, (file, _)) in translated) report.Add($"texts/{language}/{file}", $"{term} isn't in {Original}");
        }
    }

    /// <summary>
    /// If two files hold the same term, the file that sorts first counts. Without that choice,
    /// ToDictionary would throw.
    /// </summary>
    static Dictionary<string, (string File, string Text)> Read(string folder) =>
        Directory.GetFiles(folder, "*.json").Order(StringComparer.Ordinal)
            .SelectMany(file => JsonSerializer.Deserialize<Dictionary<string, string>>(File.ReadAllBytes(file))!,
                (file, text) => (File: Path.GetFileName(file), text.Key, text.Value))
            .DistinctBy(text => text.Key)
            .ToDictionary(text => text.Key, text => (text.File, text.Value), StringComparer.Ordinal);

    static bool HoldsTexts(string folder) => Directory.EnumerateFiles(folder, "*.json").Any();

    /// <summary>
    /// A set, so a translation may reorder or repeat its places: "{a} {b}" matches "{b} {a} {a}".
    /// </summary>
    static HashSet<string> Places(string text) => [.. Place().Matches(text).Select(place => place.Value)];

    [GeneratedRegex(@"\{\w+\}")]
    private static partial Regex Place();
}
