using System.Text.Json;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Storage;
using Velmorra.Net;

namespace Velmorra.Analytics;

/// <summary>Remembers for reports which players have played on this device, ever and with this version of the game.</summary>
static class UIDManager
{
    const string Key = "Analytics_FirstInfo";
    const long InvalidUID = -1;

    public sealed class FirstInfo
    {
        public string version = "";
        public long uid_first_login = InvalidUID;
        public long uid_version_first_login = InvalidUID;
        public List<long> device_first_login = [];
        public List<long> device_version_first_login = [];

        public void CheckVersion(string current)
        {
            if (version == current) return;
            version = current;
            uid_version_first_login = InvalidUID;
            device_version_first_login.Clear();
        }
    }

    static UIDManager() => GameLoop.OnReset(static () => IsUIDFirstLogin = IsDeviceFirstLogin = IsUIDVersionFirstLogin = IsDeviceVersionFirstLogin = false);

    /// <summary>Whether the last player on this device was somebody else, or there was none.</summary>
    public static bool IsUIDFirstLogin { get; private set; }

    /// <summary>Whether this is the player's first login on this device.</summary>
    public static bool IsDeviceFirstLogin { get; private set; }

    /// <summary>Whether the last player of this version of the game on this device was somebody else, or there was none.</summary>
    public static bool IsUIDVersionFirstLogin { get; private set; }

    /// <summary>Whether this is the player's first login on this device with this version of the game.</summary>
    public static bool IsDeviceVersionFirstLogin { get; private set; }

    public static void Initialize() => VelmoAuth.OnUID += SetUID;

    static void SetUID(long uid)
    {
        var info = LoadInfo();
        IsUIDFirstLogin = info.uid_first_login != uid;
        info.uid_first_login = uid;
        IsDeviceFirstLogin = AddNew(info.device_first_login, uid);
        info.CheckVersion(AppVersion.Text);
        IsUIDVersionFirstLogin = info.uid_version_first_login != uid;
        info.uid_version_first_login = uid;
        IsDeviceVersionFirstLogin = AddNew(info.device_version_first_login, uid);
        Preferences.SetString(Key, Json.Write(info));
    }

    static bool AddNew(List<long> seen, long uid)
    {
        if (seen.Contains(uid)) return false;
        seen.Add(uid);
        return true;
    }

    static FirstInfo LoadInfo()
    {
        try
        {
            return Json.Read<FirstInfo>(Preferences.GetString(Key, "{}")) ?? new();
        }
        catch (JsonException)
        {
            return new();
        }
    }
}
