/*
 * Holds one object's components; Add also sets the component's owner and hands it to Admit, which
 * wakes it at once if the owner is running.
 */
using System.Collections;

namespace Velmorra.Engine;

/// <summary>The components of an object, in the order added.</summary>
public sealed class ComponentList(SceneObject owner) : IReadOnlyList<Component>
{
    static readonly List<Component> none = [];
    List<Component> items = none;

    public int Count => items.Count;
    public Component this[int index] => items[index];

    public void Add(Component component)
    {
        // All lists start on one shared empty list, so the first Add must switch to its own or the
        // component would show up on other objects.
        if (items == none) items = [];
        items.Add(component);
        component.Object = owner;
        owner.Admit(component);
    }

    internal void Remove(Component component) => items.Remove(component);

    public List<Component>.Enumerator GetEnumerator() => items.GetEnumerator();
    IEnumerator<Component> IEnumerable<Component>.GetEnumerator() => items.GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => items.GetEnumerator();
}
