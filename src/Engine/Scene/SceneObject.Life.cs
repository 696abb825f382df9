using Velmorra.Engine.Drawing;

namespace Velmorra.Engine;

/// <summary>Waking, enabling, disabling and destroying a subtree, in the fixed order.</summary>
public partial class SceneObject
{
    /// <summary>
    /// The components whose objects are being switched on or off. If a hook switches more objects, their components are
    /// added at the end. They are listed before any hook runs, because a hook may move objects within the tree, and a walk
    /// through the tree could then miss some.
    /// </summary>
    static readonly List<Component> switching = [];

    internal void RefreshRunning()
    {
        bool running = active && !IsDestroyed && (this is Scene || Parent is { IsRunning: true });
        if (running == IsRunning) return;
        Picture.OrderChanged();
        int from = switching.Count;
        Mark(running);
        int to = switching.Count;
        if (running)
        {
            for (int i = from; i < to; i++) switching[i].Wake();
            for (int i = from; i < to; i++) switching[i].Refresh();
        }
        else
        {
            for (int i = from; i < to; i++)
            {
                switching[i].StopRoutines();
                switching[i].Refresh();
            }
        }
        switching.RemoveRange(from, to - from);
    }

    /// <summary>
    /// Sets <see cref="IsRunning"/> in the subtree, parents first, and lists the components whose hooks have to run.
    /// Inactive children are left out.
    /// </summary>
    void Mark(bool running)
    {
        IsRunning = running;
        // Otherwise an object that waits in a pool would keep its last screen in memory.
        if (!running) OwnScope?.Outer = null;
        OnRunningChanged();
        foreach (var component in Components) switching.Add(component);
        for (int i = 0; i < Children.Count; i++)
            if (Children[i].IsRunning != running && (Children[i].active || !running)) Children[i].Mark(running);
    }

    internal void DestroyNow()
    {
        if (IsDestroyed) return;
        active = false;
        RefreshRunning();
        DestroyTree();
        Parent?.Children.Detach(this);
        Parent = null;
        Picture.OrderChanged();
    }

    /// <summary>
    /// Destroys the object with all below it. A hook may take children away during the loop, which then starts again with
    /// the remaining ones.
    /// </summary>
    void DestroyTree()
    {
        if (IsDestroyed) return;
        for (int i = 0; i < Components.Count; i++) Components[i].DestroyNow();
        for (int i = 0; i < Children.Count; i++)
        {
            var child = Children[i];
            child.DestroyTree();
            if (i >= Children.Count || Children[i] != child) i = -1;
        }
        IsDestroyed = true;
        // Code that still refers to this object must not keep all below it in memory, with its pictures.
        Children.Clear();
    }

    /// <summary>Wakes and enables a component that was added to an object at run time. Doesn't wait for the next frame.</summary>
    internal void Admit(Component component)
    {
        if (!IsRunning) return;
        component.Wake();
        component.Refresh();
    }
}
