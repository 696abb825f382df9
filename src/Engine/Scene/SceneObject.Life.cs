using Velmorra.Engine.Drawing;

namespace Velmorra.Engine;

/// <summary>Waking, enabling, disabling and destroying a subtree, in the fixed order.</summary>
public partial class SceneObject
{
    internal void RefreshRunning()
    {
        bool running = active && !IsDestroyed && (this is Scene || Parent is { IsRunning: true });
        if (running == IsRunning) return;
        Picture.OrderChanged();
        if (running)
        {
            MarkRunning();
            WakeTree();
            EnableTree();
        }
        else
        {
            StopTree();
        }
    }

    void MarkRunning()
    {
        IsRunning = true;
        OnRunningChanged();
        for (int i = 0; i < Children.Count; i++)
            if (Children[i].active && !Children[i].IsRunning) Children[i].MarkRunning();
    }

    void WakeTree()
    {
        if (!IsRunning) return;
        for (int i = 0; i < Components.Count; i++) Components[i].Wake();
        for (int i = 0; i < Children.Count; i++) Children[i].WakeTree();
    }

    void EnableTree()
    {
        if (!IsRunning) return;
        for (int i = 0; i < Components.Count; i++) Components[i].Refresh();
        for (int i = 0; i < Children.Count; i++) Children[i].EnableTree();
    }

    void StopTree()
    {
        if (!IsRunning) return;
        IsRunning = false;
        OnRunningChanged();
        for (int i = 0; i < Components.Count; i++)
        {
            Components[i].Refresh();
            Components[i].StopRoutines();
        }
        for (int i = 0; i < Children.Count; i++) Children[i].StopTree();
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

    void DestroyTree()
    {
        for (int i = 0; i < Components.Count; i++) Components[i].DestroyNow();
        for (int i = 0; i < Children.Count; i++) Children[i].DestroyTree();
        IsDestroyed = true;
    }

    /// <summary>For a component that joins an object at run time: wakes and enables it within the call.</summary>
    internal void Admit(Component component)
    {
        if (!IsRunning) return;
        component.Wake();
        component.Refresh();
    }
}
