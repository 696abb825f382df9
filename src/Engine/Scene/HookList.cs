namespace Velmorra.Engine;

/// <summary>
/// Components that share a hook, in the order in which they were last enabled. One that joins during the pass
/// first runs in the next; one that leaves is skipped at once.
/// </summary>
sealed class HookList(int slot)
{
    readonly List<Component?> members = [];
    int holes;
    bool running;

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

    public void Run(Action<Component> hook)
    {
        if (members.Count == 0) return;
        running = true;
        int count = members.Count;
        for (int i = 0; i < count; i++)
        {
            if (members[i] is not { } component) continue;
            try { hook(component); }
            catch (Exception error) { Log.Exception(error, component.ToString()); }
        }
        running = false;
        if (holes > 0) Compact();
    }

    void Compact()
    {
        if (running) return;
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
        holes = 0;
        running = false;
    }
}
