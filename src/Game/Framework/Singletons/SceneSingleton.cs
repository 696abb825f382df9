using Velmorra.Engine;

namespace Velmorra.Framework;

/// <summary>
/// Base of the managers. Each manager is a single component, reached through its class. A second instance destroys itself at the end of the
/// frame. Until then the code in its overridden hooks still runs.
/// </summary>
public abstract class SceneSingleton<T> : Component where T : SceneSingleton<T>, new()
{
    static T? _instance, standIn;
    static bool _instanciated;

    static SceneSingleton() => GameLoop.OnReset(Forget);

    public static bool IsLive => _instanciated;

    /// <summary>
    /// The one instance: found in the scenes, or made on a hidden object that survives scene changes. If a scene later brings an instance
    /// of its own, that instance replaces the made one, and an error is logged.
    /// </summary>
    public static T Instance
    {
        get
        {
            if (_instanciated) return _instance!;
            _instance = _instance.OrNone() ?? Scenes.Find<T>() ?? Create();
            _instanciated = true;
            return _instance;
        }
    }

    protected override void OnWake()
    {
        if (this != standIn && _instance == standIn) Dismiss(standIn);
        if (!_instance.IsAlive())
        {
            _instance = (T)this;
            _instanciated = true;
        }
        else if (_instance != this) Destroy();
    }

    protected override void OnDestroy()
    {
        if (this != standIn || this == _instance) Forget();
    }

    static T Create()
    {
        var carrier = new SceneObject();
        Scenes.KeepForever(carrier);
        return carrier.Add(standIn = new T());
    }

    static void Dismiss(T? early)
    {
        if (!early.IsAlive()) return;
        Log.Error($"{typeof(T).Name} was asked for before its scene had brought it");
        early.Object.Destroy();
        _instance = null;
    }

    static void Forget()
    {
        _instance = standIn = null;
        _instanciated = false;
    }
}
