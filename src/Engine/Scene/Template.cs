namespace Velmorra.Engine;

/// <summary>
/// Makes copies of a thing by running the function that builds its tree of objects. The function may use other
/// templates, but must not create new ones. Pools keep the free copies of each template apart, so copies of a new
/// template would never be used again.
/// </summary>
public class Template(string name, Func<SceneObject> build)
{
    const int ScenesKept = 2;
    static readonly List<Template> modelled = [];
    static int scene;

    SceneObject? prototype;
    int lastUse = scene;

    public string Name { get; } = name;

    /// <summary>A copy that never enters a scene, to look up how the thing is built. Nobody may change it.</summary>
    public SceneObject Prototype
    {
        get
        {
            Use();
            return prototype ?? Model();
        }
    }

    /// <summary>Whether the template was used in one of the last scenes.</summary>
    public bool IsInUse => scene - lastUse <= ScenesKept;

    /// <summary>Marks the template as used in this scene, so that its free copies stay in memory.</summary>
    public void Use() => lastUse = scene;

    /// <summary>
    /// Called at each change of scene. Drops the prototypes of templates that are out of use, as they
    /// keep pictures in memory.
    /// </summary>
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
