namespace Velmorra.Engine.Drawing;

/// <summary>
/// All active visuals in the order in which they are drawn: by sorting order, then by depth (a
/// smaller z lies in front), then by their place in the tree.
/// </summary>
sealed class DrawOrder
{
    public readonly record struct Item(Visual Visual, DrawScope? Scope);

    Item[] items = new Item[512];
    ulong[] keys = new ulong[512];
    int count;

    public ReadOnlySpan<Item> Items => items.AsSpan(0, count);

    public void Rebuild(params ReadOnlySpan<Scene> scenes)
    {
        int before = count;
        count = 0;
        foreach (var scene in scenes) Collect(scene, null);
        Array.Sort(keys, items, 0, count);
        if (count < before) Array.Clear(items, count, before - count);
    }

    public void Clear()
    {
        Array.Clear(items);
        count = 0;
    }

    void Collect(SceneObject from, DrawScope? scope)
    {
        if (!from.IsRunning) return;
        if (from.OwnScope is { } own)
        {
            own.Outer = scope;
            scope = own;
        }
        if (from is Visual visual) Add(visual, scope);
        var children = from.Children;
        for (int i = 0; i < children.Count; i++) Collect(children[i], scope);
    }

    void Add(Visual visual, DrawScope? scope)
    {
        if (count == items.Length)
        {
            Array.Resize(ref items, count * 2);
            Array.Resize(ref keys, count * 2);
        }
        items[count] = new(visual, scope);
        keys[count] = Key(visual, scope, count);
        count++;
    }

    /// <summary>
    /// The number by which visuals are sorted. From the highest bit down: 17 bits for the sorting order, 1 for
    /// <see cref="Visual.AboveEqualOrder"/>, 20 for the depth, 20 for the place in the tree.
    /// </summary>
    static ulong Key(Visual visual, DrawScope? scope, int index)
    {
        int order = visual.SortingOrder;
        float z = visual.WorldZ;
        if (visual.FollowsCanvas && scope?.EffectiveOrder is { } canvas)
        {
            order = canvas;
            z = 0;
        }
        ulong depth = (ulong)((512 - Math.Clamp(z, -511, 511)) * 1024);
        return (ulong)(Math.Clamp(order, -65536, 65535) + 65536) << 41
            | (visual.AboveEqualOrder ? 1UL : 0) << 40
            | depth << 20
            | (uint)index;
    }
}
