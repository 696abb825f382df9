namespace Velmorra.Engine;

/// <summary>What the game has loaded: data assets, found by type, and templates, found by path.</summary>
public static class Assets
{
    static readonly List<EngineObject> loaded = [];
    static readonly Dictionary<string, Template> templates = [];

    public static void Add(EngineObject asset) => loaded.Add(asset);
    public static void Add(string path, Template template) => templates[path] = template;

    /// <summary>The first loaded asset of a type.</summary>
    public static T? First<T>() where T : EngineObject
    {
        foreach (var asset in loaded)
            if (asset is T { IsDestroyed: false } found) return found;
        return null;
    }

    public static Template? Find(string path) => templates.GetValueOrDefault(path);

    internal static void Reset()
    {
        loaded.Clear();
        templates.Clear();
    }
}
