namespace Velmorra.Tests;

/// <summary>Finds the root folder of the project from which the tests were built.</summary>
static class SourceFolder
{
    public static string Find()
    {
        var at = new DirectoryInfo(AppContext.BaseDirectory);
        while (!File.Exists(Path.Combine(at.FullName, "Velmorra.slnx"))) at = at.Parent ?? throw new DirectoryNotFoundException();
        return at.FullName;
    }
}
