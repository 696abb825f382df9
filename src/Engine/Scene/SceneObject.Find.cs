namespace Velmorra.Engine;

/// <summary>Finds components and objects. A control or sprite is found by its own type too.</summary>
public partial class SceneObject
{
    public T Add<T>(T component) where T : Component
    {
        Components.Add(component);
        return component;
    }

    public T? Get<T>() where T : class
    {
        if (this is T self) return self;
        foreach (var component in Components)
            if (component is T found && !component.IsDestroyed) return found;
        return null;
    }

    /// <summary>The component or object of this type on this object, or else on the nearest ancestor that has one.</summary>
    public T? GetUp<T>() where T : class
    {
        for (var o = this; o != null; o = o.Parent)
            if (o.Get<T>() is { } found) return found;
        return null;
    }

    /// <summary>The first component or object of this type in the subtree, parents before their children.</summary>
    public T? GetDown<T>(bool inactiveToo = false) where T : class
    {
        if (!active && !inactiveToo) return null;
        if (Get<T>() is { } found) return found;
        foreach (var child in Children)
            if (child.GetDown<T>(inactiveToo) is { } below) return below;
        return null;
    }

    public List<T> GetAll<T>(bool inactiveToo = false) where T : class
    {
        var found = new List<T>();
        Collect(found, inactiveToo);
        return found;
    }

    void Collect<T>(List<T> found, bool inactiveToo) where T : class
    {
        if (!active && !inactiveToo) return;
        if (this is T self) found.Add(self);
        foreach (var component in Components)
            if (component is T match && !component.IsDestroyed) found.Add(match);
        foreach (var child in Children) child.Collect(found, inactiveToo);
    }

    /// <summary>A child by its path of names, "a/b".</summary>
    public SceneObject? Find(string path)
    {
        var at = this;
        foreach (string part in path.Split('/'))
        {
            at = at.Children.FirstOrDefault(c => c.Name == part);
            if (at == null) return null;
        }
        return at;
    }

    internal int CountTag(string tag)
    {
        if (!active) return 0;
        int count = Tag == tag ? 1 : 0;
        foreach (var child in Children) count += child.CountTag(tag);
        return count;
    }
}
