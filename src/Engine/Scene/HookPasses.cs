namespace Velmorra.Engine;

/// <summary>Which components take part in which pass of the frame. Each joins only the passes it has code for.</summary>
static class HookPasses
{
    public const int Count = 4;
    const int StartSlot = 0, FixedSlot = 1, UpdateSlot = 2, LateSlot = 3;

    static readonly HookList starts = new(StartSlot), fixedSteps = new(FixedSlot), updates = new(UpdateSlot);
    static readonly HookList[] lates = [.. Enumerable.Range(0, LateOrder.Others + 1).Select(_ => new HookList(LateSlot))];

    static readonly Action<Component> runStart = Start;
    static readonly Action<Component> runFixed = c => ((IFixedUpdate)c).FixedUpdate();
    static readonly Action<Component> runUpdate = c => ((IUpdate)c).Update();
    static readonly Action<Component> runLate = c => ((ILateUpdate)c).LateUpdate();

    public static void Join(Component component)
    {
        if (component is IStart && !component.HasStarted) starts.Add(component);
        if (component is IFixedUpdate) fixedSteps.Add(component);
        if (component is IUpdate) updates.Add(component);
        if (component is ILateUpdate late) lates[late.LateOrder].Add(component);
    }

    public static void Leave(Component component)
    {
        if (component is IStart) starts.Remove(component);
        if (component is IFixedUpdate) fixedSteps.Remove(component);
        if (component is IUpdate) updates.Remove(component);
        if (component is ILateUpdate late) lates[late.LateOrder].Remove(component);
    }

    public static void RunStarts() => starts.Empty(runStart);

    static void Start(Component component)
    {
        if (IsDoomed(component)) return;
        component.HasStarted = true;
        ((IStart)component).Start();
    }

    /// <summary>
    /// Whether the component will be destroyed at the end of this frame, alone or with an object above it. Such a
    /// component is no longer started.
    /// </summary>
    static bool IsDoomed(Component component)
    {
        if (component.IsDoomed) return true;
        for (var o = component.Object; o != null; o = o.Parent)
            if (o.IsDoomed) return true;
        return false;
    }

    public static void RunFixed()
    {
        fixedSteps.Open();
        fixedSteps.Run(runFixed);
    }

    public static void RunUpdates()
    {
        updates.Open();
        updates.Run(runUpdate);
    }

    /// <summary>
    /// Runs all late hooks in the order of <see cref="LateOrder"/>. Components that join during this, like those of a newly
    /// made block, wait for the next frame, since they haven't been started yet.
    /// </summary>
    public static void RunLates()
    {
        foreach (var list in lates) list.Open();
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
