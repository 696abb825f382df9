using Velmorra.Data;
using Velmorra.Engine.Storage;

namespace Velmorra.Tables;

/// <summary>Writes the copy that the game is shipped with, through the game's own code.</summary>
static class Shipment
{
    public static void Write(ResGetSpecAllData tables, string assets, string output)
    {
        // The settings hold the key. They are read once, so the writer and the game find the same one.
        AppFolders.Use(assetsFolder: assets);
        _ = GameSettings.Current;

        AppFolders.Use(assetsFolder: output);
        if (Directory.Exists(SpecDataSavePath.AssetsSavePath)) Directory.Delete(SpecDataSavePath.AssetsSavePath, recursive: true);
        foreach (var table in SpecTable.All) table.Save(table.Get(tables), saveInAssetsFolder: true);

        var versions = SpecTable.All.Select((table, i) => new PacketDataSpecDataVersion { id = i + 1, spec_name = table.Name });
        SpecVersions.Save([.. versions], saveInAssetsFolder: true);
    }
}
