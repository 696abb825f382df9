using Velmorra.Engine.Storage;

namespace Velmorra.Data;

/// <summary>
/// What this device has taught, shown or granted its player once, and how the rooms were left. It belongs to the game that is played: while
/// that is another one, it waits beside the record.
/// </summary>
public static class GameMemory
{
    const string Suffix = ".Memory";

    static readonly string[] names =
    [
        "InitDialog", "InitTutorial", "InitTutorialSkip", "InitFirstCollect", "InitAlbumTutorial", "InitGuildDialog", "InitSeasonTutorial", "InitFirstSeason",
        "GiftTutorial", "PreBoosetTutorial", "LearnedLevel", "Popup_PobbleCookie", "IsRankingNameInputTutorial", "IsGetChangeName",
        "WELCOME_BUNDLE_SHOWN", "USE_REWARD_CONTINUE_THIS_LEVEL", "TeamAnswerAwaited", "episodeInteraction",
    ];

    /// <param name="game">The preference in which the record is kept.</param>
    public static void Keep(string game) => Preferences.PutAside(game + Suffix, names);

    /// <summary>A game that was last played before this was kept for each, or on another device, goes on with what stands here.</summary>
    public static void Take(string game) => Preferences.BringBack(game + Suffix, names);

    /// <summary>Somebody new begins from the start.</summary>
    public static void Clear() => Array.ForEach(names, Preferences.Delete);

    /// <summary>Whether a preference is that of a game that waits here.</summary>
    public static bool IsOfOther(string key) => key.EndsWith(Suffix, StringComparison.Ordinal) && key[..^Suffix.Length] is var game && OtherPlayers.IsOne(game) && Preferences.Has(game);
}
