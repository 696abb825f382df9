using Velmorra.Data;
using Velmorra.Engine.Storage;
using Velmorra.Level;

namespace Velmorra.Tests.Journey;

/// <summary>A level of the road that the player has seen won in this session. Once the window is closed, the device has it.</summary>
sealed class SeenWin
{
    UserData? record;
    int level;

    /// <summary>After each frame. A record that gives way to another one takes its wins along.</summary>
    public void Look()
    {
        if (PlayerDataManager.userData != record) (record, level) = (PlayerDataManager.userData, 0);
        if (Current is { IsLeague: false } won) level = won.outGameLevel;
    }

    public static CorvaltonIngameManager? Current => CorvaltonIngameManager.Current is { isGameClear: true } won ? won : null;

    /// <summary>What is wrong, if anything is, with the folder in use.</summary>
    public string? Check()
    {
        if (level == 0) return null;
        var saved = Json.Read<UserData>(Preferences.GetString("UserData"))!;
        bool isThere = saved.gid > level
            || saved.user_due_list?.Exists(due => due.Open<GameEndInfo>() is { isBooked: false } won && won.level == level) == true;
        return isThere ? null : $"level {level} was won, and the device has forgotten it";
    }
}
