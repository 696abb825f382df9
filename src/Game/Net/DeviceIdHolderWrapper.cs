using System.Security.Cryptography;
using System.Text;
using Velmorra.Engine;
using Velmorra.Engine.Storage;

namespace Velmorra.Net;

/// <summary>
/// The guest's only key, so it is random, has a file of its own, and is never logged or shown. A copy of the data folder
/// is the same player, another folder is another one.
/// </summary>
public static class DeviceIdHolderWrapper
{
    static string? deviceId;

    static DeviceIdHolderWrapper() => GameLoop.OnReset(static () => deviceId = null);

    public static string DeviceId => deviceId ??= ReadOrMake(Path.Combine(AppFolders.Writable, "device.id"));

    /// <summary>For all who only need to tell devices apart.</summary>
    public static string Hash => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(DeviceId)));

    static string ReadOrMake(string path)
    {
        string made = RandomNumberGenerator.GetHexString(32, lowercase: true);
        try
        {
            if (File.Exists(path) && File.ReadAllText(path).Trim() is { Length: > 0 } known) return known;
            SafeFile.WriteText(path, made);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Error($"The player is a new one to the server until {path} can be read and written: {error.Message}");
        }
        return made;
    }
}
