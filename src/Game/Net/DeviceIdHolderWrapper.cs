using System.Security.Cryptography;
using System.Text;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Storage;

namespace Velmorra.Net;

/// <summary>
/// The id of this device. It is a guest's only key to their game, so it is random and never logged or shown. It is kept
/// both in a file and in the preferences, in case one is lost. Copying the whole data folder copies the player; an
/// empty folder makes a new player.
/// </summary>
public static class DeviceIdHolderWrapper
{
    const string Key = "Device";

    static string? deviceId;

    static DeviceIdHolderWrapper() => GameLoop.OnReset(static () => deviceId = null);

    public static string DeviceId => deviceId ??= ReadOrMake(Path.Combine(AppFolders.Writable, "device.id"));

    /// <summary>Tells devices apart without giving away the id.</summary>
    public static string Hash => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(DeviceId)));

    static string ReadOrMake(string path)
    {
        string id = Preferences.GetString(Key);
        try
        {
            string known = File.Exists(path) ? SafeFile.ReadText(path).Trim() : "";
            // The preferences of a played game were copied to this device from another one: their id wins.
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

    /// <summary>
    /// Saves an old id in a separate file before another id replaces it. Without the old id, nobody could get back to its game.
    /// </summary>
    static void KeepOther(string path, string key) =>
        SafeFile.WriteText(path, string.Join('\n',
            File.Exists(path) ? SafeFile.ReadText(path).Split('\n').Append(key).Distinct() : [key]));
}
