using Velmorra.Engine;
using Velmorra.Engine.Storage;

namespace Velmorra.Data;

/// <summary>Reads a file of the design data: the downloaded copy, else the shipped one.</summary>
public static class DefaultSpecDataLoader
{
    /// <summary>Null when neither copy has a readable file.</summary>
    public static object? Load(Type type, string fileName)
    {
        try
        {
            if (DataEncryption.DecryptJsonFromFile(type, Path.Combine(SpecDataSavePath.PersistentDataSavePath, fileName)) is { } downloaded)
                return downloaded;
        }
        catch (InvalidDataException error)
        {
            Log.Warning(error.Message);
            if (error.InnerException is not (IOException or UnauthorizedAccessException)) SpecVersions.Forget(SpecTable.NameOf(fileName));
        }
        return LoadShipped(type, fileName);
    }

    public static T? Load<T>(string fileName) where T : class => (T?)Load(typeof(T), fileName);

    /// <summary>Null when the shipped copy has no such readable file.</summary>
    public static object? LoadShipped(Type type, string fileName)
    {
        string shipped = Path.Combine(SpecDataSavePath.AssetsSavePath, fileName);
        try
        {
            return DataEncryption.DecryptJsonFromFile(type, shipped);
        }
        catch (InvalidDataException error)
        {
            DamagedFiles.Report(shipped, error.InnerException?.Message ?? error.Message);
            return null;
        }
    }
}
