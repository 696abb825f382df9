using Velmorra.Engine;
using Velmorra.Engine.Sound;
using Velmorra.Engine.Storage;

namespace Velmorra.Data;

/// <summary>The settings and timers of this device.</summary>
public static partial class LocalUserDataManager
{
    const string SaveKey = "LocalUserData";

    static LocalUserData data = new();

    /// <summary>
    /// The timers and purchases that belong to the server in use. A staging server gets its own copy at the first change.
    /// </summary>
    static LocalUserData DataOfServer => PlayerNeeds.Server.IsStaging ? data.staging ?? data : data;

    static LocalUserDataManager() => GameLoop.OnReset(Reset);

    /// <summary>Reads the settings of this device. Called before the first scene, so that the first sound obeys them.</summary>
    public static void LoadLocalUserData()
    {
        data = SavedRecord.Read<LocalUserData>(SaveKey);
        Audio.EffectsMuted = !data.isSFXOn;
        Audio.MusicEnabled = data.isBGMOn;
        Haptics.Enabled = data.isHapticOn;
    }

    /// <summary>
    /// Returns <see cref="DataOfServer"/> in order to change it. On a staging server, this makes the copy if there is none yet.
    /// </summary>
    static LocalUserData WritableDataOfServer() => PlayerNeeds.Server.IsStaging ? data.staging ??= Json.Read<LocalUserData>(Json.Write(data))! : data;

    public static void SaveLocalUserData() => Preferences.SetString(SaveKey, Json.Write(data));

    public static void Reset() => data = new();
}
