using Velmorra.Engine.Storage;

namespace Velmorra.Data;

/// <summary>
/// What this device has taught, shown or granted its player once, and how the rooms were left. It belongs to the game that is played: while
/// that is another one, it waits beside the record.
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

    /// <param name="game">The preference in which the record is kept.</param>
    public static void Keep(string game) => Preferences.PutAside(game + Suffix, names);

    /// <summary>Who was here before this was kept for each game, or comes from another device, isn't taught what somebody here knows.</summary>
    public static void Take(string game)
    {
        if (!Preferences.BringBack(game + Suffix, names)) Array.ForEach(others, Preferences.Delete);
    }

    /// <summary>Somebody new begins from the start.</summary>
    public static void Clear() => Array.ForEach(names, Preferences.Delete);

    /// <summary>Whether a preference is that of a game that waits here.</summary>
    public static bool IsOfOther(string key) =>
        key.EndsWith(Suffix, StringComparison.Ordinal) && key[..^Suffix.Length] is var game && OtherPlayers.IsOne(game) && Preferences.Has(game);
}
