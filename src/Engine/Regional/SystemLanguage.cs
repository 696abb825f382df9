using System.Globalization;

namespace Velmorra.Engine.Regional;

/// <summary>The language of the player's system.</summary>
public static class SystemLanguage
{
    static string? chosen;

    static SystemLanguage() => GameLoop.OnReset(Reset);

    /// <summary>The language's code, mostly two lower-case letters: "en", "ko", "ja", "de" ...</summary>
    public static string Code => chosen ??= CultureInfo.CurrentUICulture.TwoLetterISOLanguageName;

    /// <summary>Uses this language in place of the system's. The Gallery does so to show the screens in any language.</summary>
    public static void Use(string code) => chosen = code;

    public static void Reset() => chosen = null;
}
