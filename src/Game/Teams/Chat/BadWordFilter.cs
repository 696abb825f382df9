using Velmorra.Data;
using Velmorra.Engine;

namespace Velmorra.Chat.Feature;

/// <summary>Hides bad words in the texts that the player sends to the team chat, in English and in the player's language.</summary>
public static class BadWordFilter
{
    static readonly string[] DefaultSourceNames = ["english", "_global", "_emoji"];

    /// <summary>The name of each language's word list, by language code.</summary>
    static readonly Dictionary<string, string> languages = new()
    {
        ["zh"] = "chinese", ["de"] = "german", ["vi"] = "vietnamese", ["ru"] = "russian", ["fr"] = "french", ["ja"] = "japanese",
        ["es"] = "spanish", ["tr"] = "turkish", ["ko"] = "korean", ["pt"] = "portuguese", ["it"] = "italian",
    };

    static (string[] Names, bool SimpleCheck) source = (DefaultSourceNames, false);

    static BadWordFilter() => GameLoop.OnReset(static () => source = (DefaultSourceNames, false));

    public static void SetSource(string language)
    {
        if (languages.TryGetValue(language, out string? list)) source = ([.. DefaultSourceNames, list], language is "zh" or "ja" or "ko");
    }

    /// <summary>Hides the bad words in a text. This runs on another thread, so that the game doesn't wait for it.</summary>
    public static Task<string> AsyncFilter(string input)
    {
        var (names, simpleCheck) = source;
        return Async.OnWorker(() => BadWords.Hide(input, simpleCheck, names));
    }
}
