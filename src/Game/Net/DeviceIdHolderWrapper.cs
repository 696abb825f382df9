using System.Security.Cryptography;
using System.Text;
using Velmorra.Engine;
using Velmorra.Engine.Storage;

namespace Velmorra.Net;

/// <summary>
/// The guest's only key, so it is random, stands in a file of its own and among the preferences, should one of them be lost, and
/// is never logged or shown. A copy of the data folder is the same player, another folder is another one.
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
            if (File.Exists(path) && SafeFile.ReadText(path).Trim() is { Length: > 0 } known) id = known;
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
}
