namespace Velmorra.Engine;

/// <summary>The data assets that the game has loaded, found by type.</summary>
public static class Assets
{
    static readonly List<EngineObject> loaded = [];

    public static void Add(EngineObject asset) => loaded.Add(asset);

    /// <summary>The first loaded asset of a type.</summary>
    public static T? First<T>() where T : EngineObject
    {
        foreach (var asset in loaded)
            if (asset is T { IsDestroyed: false } found) return found;
        return null;
    }

    internal static void Reset() => loaded.Clear();
}
