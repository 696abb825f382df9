/*
 * Queues destructions by due tick; RunDue carries out those that have come due and moves the
 * others to the front of the same list, in order.
 */
namespace Velmorra.Engine;

/// <summary>Destroys objects and components at the end of the frame, or after a delay in game time.</summary>
static class Destroyer
{
    static readonly List<(EngineObject Thing, long Due)> waiting = [];

    public static void Add(EngineObject thing, float delay)
    {
        waiting.Add((thing, Time.GameTicks + Ticks.From(Math.Max(0, delay))));
        // A later call with a delay leaves an earlier doom in place.
        thing.IsDoomed |= delay <= 0;
    }

    public static void RunDue()
    {
        if (waiting.Count == 0) return;
        int kept = 0;
        // Count is read anew each turn, so an undelayed entry added by a hook during the loop is
        // still handled in this pass.
        for (int i = 0; i < waiting.Count; i++)
        {
            var entry = waiting[i];
            if (entry.Due > Time.GameTicks) waiting[kept++] = entry;
            else if (entry.Thing is SceneObject o) o.DestroyNow();
            else if (entry.Thing is Component c) { c.DestroyNow(); c.Object.Components.Remove(c); }
        }
        waiting.RemoveRange(kept, waiting.Count - kept);
    }

    public static void Reset() => waiting.Clear();
}
