using Velmorra.Engine.Storage;

namespace Velmorra.Engine.Graphics;

/// <summary>Finds art by file name, in whatever folder below assets/art it lies.</summary>
static class ArtFolder
{
    static readonly Lazy<Dictionary<string, string>> files = new(Scan);

    /// <summary>The folder of all art: always the one that came with the program.</summary>
    public static string Root { get; } = Path.Combine(AppFolders.Shipped, "art");

    public static string? Find(string name) => files.Value.GetValueOrDefault(name);

    /// <summary>The names of all art below a folder, in order.</summary>
    public static IEnumerable<string> NamesIn(string folder)
    {
        string root = Path.Combine(Root, folder) + Path.DirectorySeparatorChar;
        return files.Value.Where(f => f.Value.StartsWith(root, StringComparison.Ordinal)).Select(f => f.Key).Order(StringComparer.Ordinal);
    }

    public static IEnumerable<string> Folders =>
        files.Value.Values.Select(path => Path.GetRelativePath(Root, Path.GetDirectoryName(path)!)).Distinct().Order(StringComparer.Ordinal);

    static Dictionary<string, string> Scan()
    {
        var found = new Dictionary<string, string>(StringComparer.Ordinal);
        if (!Directory.Exists(Root)) return found;
        foreach (string path in Directory.EnumerateFiles(Root, "*", SearchOption.AllDirectories).Order(StringComparer.Ordinal))
        {
            if (Path.GetExtension(path) is not (".svg" or ".png")) continue;
            string name = Path.GetFileNameWithoutExtension(path);
            if (!found.TryAdd(name, path)) Log.Once($"Two pictures are called {name}: {found[name]} is shown, {path} is not");
        }
        return found;
    }
}
