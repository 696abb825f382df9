namespace Velmorra.Engine;

/// <summary>
/// A thing that can be copied: a function that builds its tree, run again for each copy. Its identity is the key of the
/// pools, so a builder may name other templates but never makes them. The prototype is for reading only.
/// </summary>
public class Template(string name, Func<SceneObject> build)
{
    const int ScenesKept = 2;
    static readonly List<Template> modelled = [];
    static int scene;

    SceneObject? prototype;
    int lastUse = scene;

    public string Name { get; } = name;

    /// <summary>One copy that never enters a scene, for reading fields.</summary>
    public SceneObject Prototype
    {
        get
        {
            Use();
            return prototype ?? Model();
        }
    }

    /// <summary>Whether it was used in one of the last scenes.</summary>
    public bool IsInUse => scene - lastUse <= ScenesKept;

    /// <summary>For who has copies ready, and may need them.</summary>
    public void Use() => lastUse = scene;

    /// <summary>At each change of scene. A prototype keeps its pictures: those that are out of use go.</summary>
    public static void ForgetUnused()
    {
        scene++;
        modelled.RemoveAll(static template =>
        {
            if (template.IsInUse) return false;
            template.prototype = null;
            return true;
        });
    }

    /// <summary>A new copy, not yet in a scene.</summary>
    public SceneObject Create()
    {
        var copy = build();
        if (copy.Name == "") copy.Name = Name;
        copy.Template = this;
        return copy;
    }

    public override string ToString() => Name;

    SceneObject Model()
    {
        prototype = Create();
        modelled.Add(this);
        return prototype;
    }
}
