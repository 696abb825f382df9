using Velmorra.Data;
using Velmorra.Engine.Storage;

namespace Velmorra.Tables;

/// <summary>Writes the copy of the tables that ships with the game, through the game's own code.</summary>
static class Shipment
{
    /// <summary>
    /// Writes the new copy into a folder of its own, then replaces the files of the last copy one by one. If another build is
    /// copying these files, it finds each of them whole.
    /// </summary>
    public static void Write(ResGetSpecAllData tables, string assets, string output)
    {
        string draft = output + ".new";
        if (Directory.Exists(draft)) Directory.Delete(draft, recursive: true);
        Directory.CreateDirectory(draft);

        // Reads the settings from the authored files, before the folder changes. They hold the key that encrypts the tables, and are read
        // only once, so this program uses the same key as the game.
        AppFolders.Use(assetsFolder: assets);
        _ = GameSettings.Current;
        Icon.Write(draft);

        AppFolders.Use(assetsFolder: output);
        var versions = Versions.Of(tables, assets, last: SpecVersions.LoadShipped());

        AppFolders.Use(assetsFolder: draft);
        foreach (var table in SpecTable.All) table.Save(table.Get(tables), saveInAssetsFolder: true);
        SpecVersions.Save(versions, saveInAssetsFolder: true);

        TakeOver(draft, output);
    }

    static void TakeOver(string draft, string output)
    {
        var files = FilesIn(draft);
        foreach (string file in files)
        {
            string shipped = Path.Combine(output, file);
            Directory.CreateDirectory(Path.GetDirectoryName(shipped)!);
            SafeFile.Move(Path.Combine(draft, file), shipped);
        }
        foreach (string old in FilesIn(output).Except(files)) File.Delete(Path.Combine(output, old));
        Directory.Delete(draft, recursive: true);
    }

    static List<string> FilesIn(string folder) =>
        Directory.Exists(folder)
            ? [.. Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories).Select(file => Path.GetRelativePath(folder, file))] : [];
}
