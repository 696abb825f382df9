namespace Velmorra.Engine;

/// <summary>
/// The root of a tree of objects, which are destroyed together when the game goes on to another scene. Only the objects of
/// <see cref="Scenes.Persistent"/> stay.
/// </summary>
public sealed class Scene : SceneObject
{
    internal Scene(string name) => Name = name;
}
