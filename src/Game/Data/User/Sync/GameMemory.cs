using Velmorra.Engine.Storage;

namespace Velmorra.Data;

/// <summary>
/// Remembers what this device has taught, shown or given its player once, and how the rooms were left. Each game on the device
/// has its own memory. It is stored beside the game's record while another game is played.
/// </summary>
public static class GameMemory
{
    const string Suffix = ".Memory";

    static readonly string[] lessons =
    [
        "InitDialog", "InitTutorial", "InitTutorialSkip", "InitFirstCollect", "InitAlbumTutorial", "InitGuildDialog", "InitSeasonTutorial",
        "InitFirstSeason", "GiftTutorial", "PreBoosetTutorial", "LearnedLevel", "Popup_PobbleCookie", "IsRankingNameInputTutorial",
    ];

    static readonly string[] others =
        ["IsGetChangeName", "WELCOME_BUNDLE_SHOWN", "USE_REWARD_CONTINUE_THIS_LEVEL", "TeamAnswerAwaited", "episodeInteraction"];

    static readonly string[] names = [.. lessons, .. others];

    /// <summary>Stores the memory of a game before another game is played.</summary>
    /// <param name="game">The preference that holds the record of the game.</param>
    public static void Keep(string game) => Preferences.PutAside(game + Suffix, names);

    /// <summary>
    /// Brings back the memory of a game. If none is stored, the lessons that were shown on this device aren't repeated.
    /// </summary>
    public static void Take(string game)
    {
        if (!Preferences.BringBack(game + Suffix, names)) Array.ForEach(others, Preferences.Delete);
    }

    /// <summary>Forgets everything, for a new player.</summary>
    public static void Clear() => Array.ForEach(names, Preferences.Delete);

    /// <summary>Whether a preference holds the memory of a game that isn't played now.</summary>
    public static bool IsOfOther(string key) =>
        key.EndsWith(Suffix, StringComparison.Ordinal) && key[..^Suffix.Length] is var game && OtherPlayers.IsOne(game) && Preferences.Has(game);
}
