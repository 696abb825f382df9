using Velmorra.Data;
using Velmorra.Engine.Storage;

namespace Velmorra.App;

/// <summary>Levels won before the record kept count: they are added to it once, each with its star.</summary>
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
