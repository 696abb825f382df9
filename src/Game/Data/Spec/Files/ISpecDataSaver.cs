namespace Velmorra.Data;

/// <summary>A way to store a table other than as one file.</summary>
public interface ISpecDataSaver
{
    void Save(object? data, bool saveInAssetsFolder, string fileName);
}
