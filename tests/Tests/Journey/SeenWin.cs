using Velmorra.Data;
using Velmorra.Engine.Storage;
using Velmorra.Level;

namespace Velmorra.Tests.Journey;

/// <summary>
/// The last level that the player has won in this session, outside the league. After the window was closed, the device must still
/// know of that win.
/// </summary>
sealed class SeenWin
{
    UserData? record;
    int level;

    /// <summary>
    /// Called after each frame. Notes the level that was just won, and forgets it if another record replaces the player's.
    /// </summary>
    public void Look()
    {
        if (PlayerDataManager.userData != record) (record, level) = (PlayerDataManager.userData, 0);
        if (Current is { IsLeague: false } won) level = won.outGameLevel;
    }

    public static CorvaltonIngameManager? Current => CorvaltonIngameManager.Current is { isGameClear: true } won ? won : null;

    /// <summary>Checks the record that is saved in the game's folder. Returns what is wrong, or null.</summary>
    public string? Check()
    {
        if (level == 0) return null;
        var saved = Json.Read<UserData>(Preferences.GetString("UserData"))!;
        bool isThere = saved.gid > level
            || saved.user_due_list?.Exists(due => due.Open<GameEndInfo>() is { isBooked: false } won && won.level == level) == true;
        return isThere ? null : $"level {level} was won, and the device has forgotten it";
    }
}
