namespace Velmorra.Engine;

/// <summary>
/// A thing that can be copied: a function that builds its tree, run again for each copy. Its identity is the key of the
/// pools, so a builder may name other templates but never makes them. The prototype is for reading only.
/// </summary>
public class Template(string name, Func<SceneObject> build)
{
    const int ScenesKept = 2;
    static readonly List<Template> used = [];

    SceneObject? prototype;
    int scenesUnread;

    public string Name { get; } = name;

    /// <summary>One copy that never enters a scene, for reading fields.</summary>
    public SceneObject Prototype
    {
        get
        {
            scenesUnread = 0;
            return prototype ?? Model();
        }
    }

    /// <summary>Whether its prototype was read in one of the last scenes.</summary>
    public bool IsInUse => prototype != null;

    /// <summary>At each change of scene: a prototype keeps its pictures, so those that nobody reads any more go.</summary>
    public static void ForgetUnused() => used.RemoveAll(static template =>
    {
        if (template.scenesUnread++ < ScenesKept) return false;
        template.prototype = null;
        return true;
    });

    /// <summary>A new copy, not yet in a scene.</summary>
    public SceneObject Create()
    {
        var copy = build();
        if (copy.Name == "") copy.Name = Name;
        copy.Template = this;
        return copy;
    }

    SceneObject Model()
    {
        prototype = Create();
        used.Add(this);
        return prototype;
    }

    public override string ToString() => Name;
}
