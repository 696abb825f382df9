using System.Text.Json;
using Velmorra.Data;
using Velmorra.Engine.Storage;
using Velmorra.Net;

namespace Velmorra.Analytics;

/// <summary>Remembers which players this device has seen, ever and with this version.</summary>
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

    public static void Initialize() => VelmoAuth.OnUID += SetUID;

    static void SetUID(long uid)
    {
        var info = LoadInfo();
        info.uid_first_login = uid;
        if (!info.device_first_login.Contains(uid)) info.device_first_login.Add(uid);
        info.CheckVersion(AppVersion.Text);
        info.uid_version_first_login = uid;
        if (!info.device_version_first_login.Contains(uid)) info.device_version_first_login.Add(uid);
        Preferences.SetString(Key, Json.Write(info));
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
