using Velmorra.Engine;
using Velmorra.Engine.Sound;
using Velmorra.Engine.Storage;

namespace Velmorra.Data;

/// <summary>The settings and timers of this device.</summary>
public static partial class LocalUserDataManager
{
    const string SaveKey = "LocalUserData";

    static LocalUserData data = new();

    /// <summary>Timers and purchases. Each server has its own; a staging one begins with those of the live one.</summary>
    static LocalUserData Known => PlayerNeeds.Server.IsStaging ? data.staging ?? data : data;

    static LocalUserDataManager() => GameLoop.OnReset(Reset);

    /// <summary>Before anything else, so that the first sound obeys the switches.</summary>
    public static void LoadLocalUserData()
    {
        data = SavedRecord.Read<LocalUserData>(SaveKey);
        Audio.EffectsMuted = !data.isSFXOn;
        Audio.MusicEnabled = data.isBGMOn;
        Haptics.Enabled = data.isHapticOn;
    }

    /// <summary>For whoever changes them.</summary>
    static LocalUserData OfServer() => PlayerNeeds.Server.IsStaging ? data.staging ??= Json.Read<LocalUserData>(Json.Write(data))! : data;

    public static void SaveLocalUserData() => Preferences.SetString(SaveKey, Json.Write(data));

    public static void Reset() => data = new();
}
