using Velmorra.Engine.Storage;

namespace Velmorra.Data;

/// <summary>The folders of the two copies of the design data.</summary>
public static class SpecDataSavePath
{
    /// <summary>The folder of the downloaded copy, which is read first.</summary>
    public static string PersistentDataSavePath => Path.Combine(AppFolders.Writable, "spec", "prod");

    /// <summary>The folder of the copy that ships with the program.</summary>
    public static string AssetsSavePath => Path.Combine(AppFolders.Assets, "SpecData", "Prod");
}
