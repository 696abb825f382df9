using Velmorra.Data;
using Velmorra.Engine.Storage;

namespace Velmorra.App;

/// <summary>
/// The level that the player reached in an early version, which stored it outside the player's record. It is moved into the
/// record once, with a star for each level won.
/// </summary>
static class ReachedLevel
{
    const string Key = "LevelReached";

    public static void TakeOver()
    {
        if (!Preferences.Has(Key)) return;
        int level = Math.Max(Preferences.GetInt(Key), PlayerDataManager.Level);
        PlayerDataManager.SetLevel(level);
        PlayerDataManager.GainStar(level - 1, EarnedBy.LevelClear);
        Preferences.Delete(Key);
        PlayerDataManager.SaveUserData(uploadServer: true);
    }
}
