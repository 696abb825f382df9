namespace Velmorra.Engine;

/// <summary>
/// Components that share a hook, in the order in which they were last enabled. A component that joins during
/// <see cref="Run"/> takes part from the next pass on; one that leaves is skipped at once.
/// </summary>
sealed class HookList(int slot)
{
    readonly List<Component?> members = [];
    int holes, expected;

    public void Add(Component component)
    {
        component.HookIndex[slot] = members.Count;
        members.Add(component);
    }

    public void Remove(Component component)
    {
        int index = component.HookIndex[slot];
        if (index < 0) return;
        members[index] = null;
        component.HookIndex[slot] = -1;
        holes++;
    }

    /// <summary>Called when a pass begins: components that join from now on wait for the next one.</summary>
    public void Open() => expected = members.Count;

    public void Run(Action<Component> hook)
    {
        for (int i = 0; i < expected; i++)
            if (members[i] is { } component) Call(hook, component);
        if (holes > 0) Compact();
    }

    /// <summary>
    /// Calls the hook of each component once and removes the component from the list. Components that join during these
    /// calls get theirs too.
    /// </summary>
    public void Empty(Action<Component> hook)
    {
        for (int i = 0; i < members.Count; i++)
        {
            if (members[i] is not { } component) continue;
            Remove(component);
            Call(hook, component);
        }
        Clear();
    }

    static void Call(Action<Component> hook, Component component)
    {
        try { hook(component); }
        catch (Exception error) { Log.Exception(error, component.ToString()); }
    }

    void Compact()
    {
        int to = 0;
        for (int from = 0; from < members.Count; from++)
        {
            if (members[from] is not { } component) continue;
            component.HookIndex[slot] = to;
            members[to++] = component;
        }
        members.RemoveRange(to, members.Count - to);
        holes = 0;
    }

    public void Clear()
    {
        members.Clear();
        holes = expected = 0;
    }
}
