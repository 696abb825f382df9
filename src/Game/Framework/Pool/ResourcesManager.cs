using Velmorra.Engine;

namespace Velmorra.Framework;

/// <summary>Loads assets by path, and keeps them for the next time.</summary>
public static class ResourcesManager
{
    static readonly Dictionary<string, SceneObject> cache = [];

    static ResourcesManager() => GameLoop.OnReset(UnloadAll);

    public static T? Load<T>(string path) where T : class
    {
        if (LoadFromCache<T>(path) is { } known) return known;
        if (Assets.Find(path)?.Prototype is not { } thing || thing.Get<T>() is not { } loaded) return null;
        cache[path] = thing;
        return loaded;
    }

    /// <summary>Forgets the entry; the asset itself stays loaded.</summary>
    public static void Unload(string path) => cache.Remove(path);

    public static void UnloadAll() => cache.Clear();

    static T? LoadFromCache<T>(string path) where T : class => cache.GetValueOrDefault(path).OrNone()?.Get<T>();
}
