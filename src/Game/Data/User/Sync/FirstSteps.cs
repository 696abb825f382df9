using Velmorra.Engine.Storage;

namespace Velmorra.Data;

/// <summary>What this device shows, teaches or grants its player once.</summary>
static class FirstSteps
{
    static readonly string[] keys =
    [
        "InitDialog", "InitTutorial", "InitTutorialSkip", "InitFirstCollect", "InitAlbumTutorial", "InitGuildDialog", "InitSeasonTutorial", "InitFirstSeason",
        "GiftTutorial", "PreBoosetTutorial", "LearnedLevel", "Popup_PobbleCookie", "IsRankingNameInputTutorial", "IsGetChangeName",
    ];

    /// <summary>Somebody else begins from the start.</summary>
    public static void Forget() => Array.ForEach(keys, Preferences.Delete);
}
