using System.Globalization;
using System.Text.Json;
using Velmorra.Engine.Regional;
using Velmorra.Engine.Storage;

namespace Velmorra.Engine.UI;

/// <summary>
/// The texts of the game in the system's language, by their names (terms), from all files in assets/texts/LANGUAGE. A
/// term that the language lacks shows its English text, an unknown term itself.
/// </summary>
public static class Texts
{
    public const string Fallback = "en";

    static readonly Dictionary<string, Dictionary<string, string>> languages = [];
    static CultureInfo? culture;

    /// <summary>
    /// How numbers are written for the player, in the language of the texts. Numbers that are stored or sent
    /// always use the invariant culture.
    /// </summary>
    public static CultureInfo Culture
    {
        get
        {
            string language = In(SystemLanguage.Code).Count > 0 ? SystemLanguage.Code : Fallback;
            return culture?.Name == language ? culture : culture = CultureInfo.GetCultureInfo(language);
        }
    }

    public static string Get(string term)
    {
        if (In(SystemLanguage.Code).TryGetValue(term, out string? text) || In(Fallback).TryGetValue(term, out text)) return text;
        if (term != "") Log.Once($"There is no text {term}");
        return term;
    }

    /// <summary>
    /// Translates a text from a table or a server, if it is the English text of this term. Any other text is returned as it
    /// is.
    /// </summary>
    public static string Translate(string text, string term) => In(Fallback).GetValueOrDefault(term) == text ? Get(term) : text;

    public static bool Has(string term) => In(SystemLanguage.Code).ContainsKey(term) || In(Fallback).ContainsKey(term);

    /// <summary>All terms that begin with these letters, in the order of their files.</summary>
    public static IEnumerable<string> TermsWith(string start) => In(Fallback).Keys.Where(term => term.StartsWith(start, StringComparison.Ordinal));

    static Dictionary<string, string> In(string name)
    {
        if (!languages.TryGetValue(name, out var texts)) languages[name] = texts = Read(AppFolders.Assets, name);
        return texts;
    }

    /// <summary>Reads all texts of a language from any folder of assets.</summary>
    public static Dictionary<string, string> Read(string assets, string name)
    {
        var texts = new Dictionary<string, string>(StringComparer.Ordinal);
        string folder = Path.Combine(assets, "texts", name);
        if (!Directory.Exists(folder)) return texts;
        foreach (string file in Directory.EnumerateFiles(folder, "*.json").Order(StringComparer.Ordinal))
        {
            try
            {
                foreach (var (term, text) in JsonSerializer.Deserialize<Dictionary<string, string>>(File.ReadAllBytes(file)) ?? [])
                    if (!texts.TryAdd(term, text)) Log.Warning($"{file} has a second text for {term}");
            }
            catch (Exception error) when (error is JsonException or IOException or UnauthorizedAccessException) { DamagedFiles.Report(file, error.Message); }
        }
        return texts;
    }

    internal static void Reset()
    {
        languages.Clear();
        culture = null;
    }
}
