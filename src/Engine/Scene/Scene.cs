namespace Velmorra.Engine;

/// <summary>The root of a tree of objects, which are destroyed together when the game goes on to another scene.</summary>
public sealed class Scene : SceneObject
{
    internal Scene(string name) => Name = name;
}
