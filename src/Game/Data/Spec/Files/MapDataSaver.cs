using Module_3Match;

namespace Velmorra.Data;

/// <summary>Stores each level in a file of its own, with an index of their difficulties.</summary>
public sealed class MapDataSaver : ISpecDataSaver
{
    public void Save(object? data, bool saveInAssetsFolder, string fileName)
    {
        string folder = Path.Combine(DefaultSpecDataSaver.Folder(saveInAssetsFolder), MapDataLoader.Folder);
        Directory.CreateDirectory(folder);
        if (data is not GameJsonData[] levels) return;

        if (levels.GroupBy(level => level.id).FirstOrDefault(same => same.Count() > 1) is { } repeated)
            throw new InvalidDataException($"map_data: level {repeated.Key} stands there twice");

        foreach (var level in levels)
            DataEncryption.EncryptObjectToJsonFile(level, Path.Combine(folder, MapDataLoader.FileOf(level.id)));

        // Levels with a lesson are left out: the league, which draws its levels from the index, doesn't repeat lessons.
        var difficulties = levels.Where(level => string.IsNullOrEmpty(level.tutorials)).ToDictionary(level => level.id, level => level.difficulty);
        DataEncryption.EncryptObjectToJsonFile(difficulties, Path.Combine(folder, MapDataLoader.IndexFile));
    }
}
