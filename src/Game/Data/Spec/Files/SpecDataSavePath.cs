using Velmorra.Engine.Storage;

namespace Velmorra.Data;

/// <summary>The two copies of the design data.</summary>
public static class SpecDataSavePath
{
    /// <summary>Downloaded, and read first.</summary>
    public static string PersistentDataSavePath => Path.Combine(AppFolders.Writable, "spec", "prod");

    /// <summary>Shipped with the program.</summary>
    public static string AssetsSavePath => Path.Combine(AppFolders.Assets, "SpecData", "Prod");
}
