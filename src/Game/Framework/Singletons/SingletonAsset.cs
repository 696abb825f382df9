using Velmorra.Engine;

namespace Velmorra.Framework;

/// <summary>Base of the data assets that exist only once. They are registered with <see cref="Assets.Add(EngineObject)"/>.</summary>
public abstract class SingletonAsset<T> : EngineObject where T : SingletonAsset<T>
{
    static T? _instance;

    static SingletonAsset() => GameLoop.OnReset(static () => _instance = null);

    public static T? Instance => _instance = _instance.OrNone() ?? Assets.First<T>();
}
