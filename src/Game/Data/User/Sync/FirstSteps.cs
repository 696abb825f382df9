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

    /// <summary>Somebody new begins from the start, and who has played here before goes on from where they were.</summary>
    public static void Change(int former, int uid, bool isNew)
    {
        if (former == uid || !isNew && !Array.Exists(keys, key => Preferences.Has(Aside(key, uid)))) return;
        foreach (string key in keys)
        {
            Preferences.Rename(key, Aside(key, former));
            Preferences.Rename(Aside(key, uid), key);
        }
    }

    /// <summary>Whether a preference is such a step of somebody who isn't playing now.</summary>
    public static bool IsOthers(string name) => Array.Exists(keys, key => name.StartsWith(key + '.', StringComparison.Ordinal));

    static string Aside(string key, int uid) => $"{key}.{uid}";
}
