namespace Velmorra.Engine;

/// <summary>
/// The active scene, the persistent one that survives every change, and the builders of scenes by name.
/// </summary>
public static class Scenes
{
    static readonly Dictionary<string, Action<Scene>> builders = [];
    static readonly List<SceneLoad> loads = [];

    public static Scene Active { get; private set; } = Fresh("");
    public static Scene Persistent { get; private set; } = Fresh("Persistent");

    /// <summary>Registers the function that builds a scene. Components of the scene wake only after the function has ended.</summary>
    public static void Register(string name, Action<Scene> build) => builders[name] = build;

    /// <summary>Changes the scene at the head of the next frame.</summary>
    public static SceneLoad Load(string name) => LoadInBackground(name, activate: true);

    /// <summary>Builds a scene as a part of the active one, with which it will be destroyed.</summary>
    public static void Add(string name)
    {
        if (BuilderOf(name) is not { } build) return;
        var part = new Scene(name) { Active = false };
        Active.Children.Add(part);
        Fill(part, build);
    }

    /// <summary>
    /// Announces the next scene while the old one runs on. The next one is built, and takes over, in the first frame after
    /// <see cref="SceneLoad.MayActivate"/> is set.
    /// </summary>
    public static SceneLoad LoadInBackground(string name, bool activate = false)
    {
        var load = new SceneLoad(name) { MayActivate = activate };
        loads.Add(load);
        return load;
    }

    /// <summary>Moves an object to the persistent scene, which survives scene changes.</summary>
    public static void KeepForever(SceneObject thing) => thing.SetParent(Persistent, keepWorldPose: true);

    /// <summary>The first object or component of a type in the active scene, or else in the persistent one.</summary>
    public static T? Find<T>(bool inactiveToo = false) where T : class =>
        Active.GetDown<T>(inactiveToo) ?? Persistent.GetDown<T>(inactiveToo);

    /// <summary>How many active objects carry a tag.</summary>
    public static int CountTag(string tag) => Active.CountTag(tag) + Persistent.CountTag(tag);

    /// <summary>
    /// Changes to the scenes that may take over now. If a new scene asks for another one while it wakes, that one waits for
    /// the next frame.
    /// </summary>
    internal static void ActivateDue()
    {
        if (loads.Count == 0) return;
        foreach (var load in loads.FindAll(load => load.MayActivate))
        {
            loads.Remove(load);
            Change(load);
        }
    }

    static void Change(SceneLoad load)
    {
        if (BuilderOf(load.Name) is { } build)
        {
            Active.DestroyNow();
            Active = new Scene(load.Name) { Active = false };
            Fill(Active, build);
        }
        load.IsDone = true;
    }

    static Action<Scene>? BuilderOf(string name)
    {
        if (!builders.TryGetValue(name, out var build)) Log.Error($"There is no scene {name}");
        return build;
    }

    static void Fill(Scene scene, Action<Scene> build)
    {
        try { build(scene); }
        catch (Exception error) { Log.Exception(error, $"scene {scene.Name}"); }
        scene.Active = true;
    }

    static Scene Fresh(string name)
    {
        var scene = new Scene(name);
        scene.RefreshRunning();
        return scene;
    }

    internal static void Reset()
    {
        loads.Clear();
        builders.Clear();
        Active.DestroyNow();
        Persistent.DestroyNow();
        Active = Fresh("");
        Persistent = Fresh("Persistent");
    }
}
