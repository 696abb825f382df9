using Velmorra.Engine;

namespace Velmorra.Framework;

/// <summary>
/// A manager of which there is one. It may stand in a scene; else it comes to be when it is first asked for, and then
/// outlives all scenes. A subclass that overrides a hook calls the base first.
/// </summary>
public abstract class SceneSingleton<T> : Component where T : SceneSingleton<T>, new()
{
    static T? _instance;
    static bool _instanciated;

    /// <summary>Whether the instance is known; asking for it makes it so.</summary>
    public static bool IsLive => _instanciated;

    public static T Instance
    {
        get
        {
            if (_instanciated)
                return _instance!;
            _instance = _instance.OrNone() ?? Scenes.Find<T>() ?? Create();
            _instanciated = true;
            return _instance;
        }
    }

    protected override void OnWake()
    {
        if (!_instance.IsAlive())
        {
            _instance = (T)this;
            _instanciated = true;
        }
        else if (_instance != this)
        {
            this.Destroy();
        }
    }

    // Also when a rejected second one goes: the next question finds the first again.
    protected override void OnDestroy()
    {
        _instance = null;
        _instanciated = false;
    }

    static T Create()
    {
        var carrier = new SceneObject(typeof(T).Name);
        var manager = carrier.Add(new T());
        Scenes.Persistent.Children.Add(carrier);
        return manager;
    }
}
