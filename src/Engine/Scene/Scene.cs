namespace Velmorra.Engine;

/// <summary>The root of a tree that lives and dies together.</summary>
public sealed class Scene : SceneObject
{
    internal Scene(string name) => Name = name;
}
