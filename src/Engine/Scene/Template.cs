namespace Velmorra.Engine;

/// <summary>
/// A thing that can be copied: a function that builds its tree, run again for each copy. Its identity is the key of the
/// pools, so a builder may name other templates but never makes them. The prototype is for reading only.
/// </summary>
public class Template(string name, Func<SceneObject> build)
{
    SceneObject? prototype;

    public string Name { get; } = name;

    /// <summary>One copy that never enters a scene, for reading fields.</summary>
    public SceneObject Prototype => prototype ??= Create();

    /// <summary>A new copy, not yet in a scene.</summary>
    public SceneObject Create()
    {
        var copy = build();
        if (copy.Name == "") copy.Name = Name;
        copy.Template = this;
        return copy;
    }

    public override string ToString() => Name;
}
