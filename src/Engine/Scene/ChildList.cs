using System.Collections;
using Velmorra.Engine.Drawing;

namespace Velmorra.Engine;

/// <summary>
/// The children of an object, in order. Adding an object removes it from its old parent. It doesn't keep its place in the
/// world; <see cref="SceneObject.SetParent"/> can do that.
/// </summary>
public sealed class ChildList(SceneObject owner) : IReadOnlyList<SceneObject>
{
    static readonly List<SceneObject> none = [];
    List<SceneObject> items = none;

    public int Count => items.Count;
    public SceneObject this[int index] => items[index];

    public void Add(SceneObject child) => child.SetParent(owner);

    public void Add(IEnumerable<SceneObject> children)
    {
        foreach (var child in children) Add(child);
    }

    public int IndexOf(SceneObject child) => items.IndexOf(child);

    internal void Attach(SceneObject child)
    {
        if (items == none) items = [];
        items.Add(child);
    }

    internal void Detach(SceneObject child) => items.Remove(child);

    internal void Clear() => items = none;

    internal void Move(SceneObject child, int index)
    {
        items.Remove(child);
        items.Insert(Math.Clamp(index, 0, items.Count), child);
        Picture.OrderChanged();
    }

    public List<SceneObject>.Enumerator GetEnumerator() => items.GetEnumerator();
    IEnumerator<SceneObject> IEnumerable<SceneObject>.GetEnumerator() => items.GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => items.GetEnumerator();
}
