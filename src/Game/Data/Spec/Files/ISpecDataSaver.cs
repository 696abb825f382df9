namespace Velmorra.Data;

/// <summary>A way to store a table that isn't kept as a single file.</summary>
public interface ISpecDataSaver
{
    void Save(object? data, bool saveInAssetsFolder, string fileName);
}
