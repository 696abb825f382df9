using System.Security.Cryptography;
using System.Text;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Storage;

namespace Velmorra.Net;

/// <summary>
/// The guest's only key, so it is random, stands in a file of its own and among the preferences, should one of them be lost, and
/// is never logged or shown. A copy of the data folder is the same player, another folder is another one. Who carries only the
/// preferences to where the game was started before goes on with them.
/// </summary>
public static class DeviceIdHolderWrapper
{
    const string Key = "Device";

    static string? deviceId;

    static DeviceIdHolderWrapper() => GameLoop.OnReset(static () => deviceId = null);

    public static string DeviceId => deviceId ??= ReadOrMake(Path.Combine(AppFolders.Writable, "device.id"));

    /// <summary>For all who only need to tell devices apart.</summary>
    public static string Hash => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(DeviceId)));

    static string ReadOrMake(string path)
    {
        string id = Preferences.GetString(Key);
        try
        {
            string known = File.Exists(path) ? SafeFile.ReadText(path).Trim() : "";
            bool isCarried = id != "" && known != "" && id != known && PlayerDataManager.GetLocalUserData().IsPlayed();
            if (isCarried) KeepOther(path + ".other", known);
            if (known != "" && !isCarried) id = known;
            else SafeFile.WriteText(path, id = id != "" ? id : RandomNumberGenerator.GetHexString(32, lowercase: true));
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            if (id == "" && File.Exists(path)) throw new HopelessException("Start_File", path, error);
            if (id == "") id = RandomNumberGenerator.GetHexString(32, lowercase: true);
            Log.Error($"{path} can't be read and written: {error.Message}");
        }
        if (Preferences.GetString(Key) != id) Preferences.SetString(Key, id);
        return id;
    }

    /// <summary>The only way back to the game that was there.</summary>
    static void KeepOther(string path, string key) => SafeFile.WriteText(path, string.Join('\n', File.Exists(path) ? SafeFile.ReadText(path).Split('\n').Append(key).Distinct() : [key]));
}
