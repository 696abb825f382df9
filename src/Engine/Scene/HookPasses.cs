namespace Velmorra.Engine;

/// <summary>Who takes part in which pass of the frame. A component joins only the passes it has code for.</summary>
static class HookPasses
{
    const int FixedSlot = 0, UpdateSlot = 1, LateSlot = 2;

    static readonly HookList fixedSteps = new(FixedSlot), updates = new(UpdateSlot);
    static readonly HookList[] lates = [.. Enumerable.Range(0, LateOrder.Others + 1).Select(_ => new HookList(LateSlot))];
    static readonly Queue<Component> starts = new();

    static readonly Action<Component> runFixed = c => ((IFixedUpdate)c).FixedUpdate();
    static readonly Action<Component> runUpdate = c => ((IUpdate)c).Update();
    static readonly Action<Component> runLate = c => ((ILateUpdate)c).LateUpdate();

    public static void Join(Component component)
    {
        if (component is IStart && !component.HasStarted) starts.Enqueue(component);
        if (component is IFixedUpdate) fixedSteps.Add(component);
        if (component is IUpdate) updates.Add(component);
        if (component is ILateUpdate late) lates[late.LateOrder].Add(component);
    }

    public static void Leave(Component component)
    {
        if (component is IFixedUpdate) fixedSteps.Remove(component);
        if (component is IUpdate) updates.Remove(component);
        if (component is ILateUpdate late) lates[late.LateOrder].Remove(component);
    }

    public static void RunStarts()
    {
        while (starts.TryDequeue(out var component))
        {
            if (component.HasStarted || !component.IsActive || IsDoomed(component)) continue;
            component.HasStarted = true;
            try { ((IStart)component).Start(); }
            catch (Exception error) { Log.Exception(error, component.ToString()); }
        }
    }

    /// <summary>What goes at the end of the frame does not start any more.</summary>
    static bool IsDoomed(Component component)
    {
        if (component.IsDoomed) return true;
        for (var o = component.Object; o != null; o = o.Parent)
            if (o.IsDoomed) return true;
        return false;
    }

    public static void RunFixed() => fixedSteps.Run(runFixed);
    public static void RunUpdates() => updates.Run(runUpdate);

    public static void RunLates()
    {
        foreach (var list in lates) list.Run(runLate);
    }

    public static void Reset()
    {
        starts.Clear();
        fixedSteps.Clear();
        updates.Clear();
        foreach (var list in lates) list.Clear();
    }
}
