using Velmorra.Engine;

namespace Velmorra.Data;

/// <summary>Stores a table as one file.</summary>
public static class DefaultSpecDataSaver
{
    public static void Save(object? data, bool saveInAssetsFolder, string fileName) =>
        DataEncryption.EncryptObjectToJsonFile(data, Path.Combine(Folder(saveInAssetsFolder), fileName));

    /// <summary>Returns whether all downloaded tables are gone. Some remain if another program is using them.</summary>
    public static bool RemoveAllSavedSpecData()
    {
        try
        {
            if (Directory.Exists(SpecDataSavePath.PersistentDataSavePath))
                Directory.Delete(SpecDataSavePath.PersistentDataSavePath, recursive: true);
            return true;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Exception(error, "downloaded tables");
            return false;
        }
    }

    internal static string Folder(bool inAssets) =>
        inAssets ? SpecDataSavePath.AssetsSavePath : SpecDataSavePath.PersistentDataSavePath;
}
