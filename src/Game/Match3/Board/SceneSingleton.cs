using Velmorra.Engine;

namespace Module_3Match;

/// <summary>
/// The board engine's manager of which a scene has one: the first to wake registers itself, later ones are destroyed.
/// </summary>
public abstract class SceneSingleton<T> : Component where T : SceneSingleton<T>, new()
{
    static T? _instance;

    static SceneSingleton() => GameLoop.OnReset(() => _instance = null);

    /// <summary>The running one; else one that waits in the scenes; else a new hidden one that survives scene changes.</summary>
    public static T Instance
    {
        get
        {
            if (_instance != null) return _instance;
            if (Scenes.Find<T>(inactiveToo: true) is { } found) return _instance = found;
            var carrier = new SceneObject(typeof(T).Name) { Components = { new T() } };
            Scenes.Persistent.Children.Add(carrier);
            return _instance ??= carrier.Get<T>()!;
        }
    }

    public static bool IsLive => _instance != null;

    protected override void OnWake()
    {
        if (_instance == null || _instance == this) _instance = (T)this;
        else Object.Destroy();
    }

    protected override void OnDestroy()
    {
        if (_instance == this) _instance = null;
    }
}
