using Velmorra.Engine;
using Velmorra.Engine.Storage;

namespace Velmorra.Data;

/// <summary>The settings and timers of this device.</summary>
public static partial class LocalUserDataManager
{
    const string SaveKey = "LocalUserData";

    static LocalUserData data = new();

    static LocalUserDataManager() => GameLoop.OnReset(Reset);

    /// <summary>Before the first frame, so that the first sound obeys the switches.</summary>
    public static void LoadLocalUserData()
    {
        data = SavedRecord.Read<LocalUserData>(SaveKey);
        PlayerNeeds.Device.MuteEffects(!data.isSFXOn);
        PlayerNeeds.Device.EnableMusic(data.isBGMOn);
        PlayerNeeds.Device.EnableVibration(data.isHapticOn);
    }

    public static void SaveLocalUserData() => Preferences.SetString(SaveKey, Json.Write(data));

    public static void Reset() => data = new();
}
