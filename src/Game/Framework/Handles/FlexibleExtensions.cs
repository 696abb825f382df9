/*
 * Hooks an action to one kind of pointer event.
 */
using Velmorra.Engine.UI;

namespace Velmorra.Framework;

public static class FlexibleExtensions
{
    /// <summary>
    /// Each call makes a new entry, without looking for an existing one.
    /// </summary>
    public static void AddEventTrigger(this EventTrigger eventTrigger, Action<PointerEvent> action, PointerKind triggerType) =>
        eventTrigger.Entries.Add(new(triggerType) { Callbacks = { action } });
}
