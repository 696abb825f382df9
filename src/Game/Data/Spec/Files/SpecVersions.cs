using Velmorra.Engine;

namespace Velmorra.Data;

/// <summary>The versions of the tables on this device. A table that isn't listed is downloaded at the next sync.</summary>
public static class SpecVersions
{
    const string FileName = "version.bin";

    static readonly Lock forgetting = new();

    public static List<PacketDataSpecDataVersion> Load() =>
        DefaultSpecDataLoader.Load<List<PacketDataSpecDataVersion>>(FileName) ?? [];

    /// <summary>The versions of the tables that ship with the program.</summary>
    public static List<PacketDataSpecDataVersion> LoadShipped() =>
        (List<PacketDataSpecDataVersion>?)DefaultSpecDataLoader.LoadShipped(typeof(List<PacketDataSpecDataVersion>), FileName) ?? [];

    public static void Save(List<PacketDataSpecDataVersion> versions, bool saveInAssetsFolder = false) =>
        DefaultSpecDataSaver.Save(versions, saveInAssetsFolder, FileName);

    /// <summary>
    /// Takes an unreadable table off the list, so that the next sync downloads it again. Several threads may do so at once.
    /// </summary>
    public static void Forget(string table)
    {
        if (table + ".bin" == FileName) return;
        try
        {
            lock (forgetting)
            {
                var versions = Load();
                if (versions.RemoveAll(row => row.spec_name == table) > 0) Save(versions);
            }
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Exception(error, "table versions");
        }
    }
}
