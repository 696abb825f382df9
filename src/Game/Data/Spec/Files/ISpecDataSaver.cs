namespace Velmorra.Data;

/// <summary>A table's own way to be stored.</summary>
public interface ISpecDataSaver
{
    void Save(object? data, bool saveInAssetsFolder, string fileName);
}
