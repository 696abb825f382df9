namespace Velmorra.Engine.UI;

/// <summary>Calls back on pointer events, by entries that can be added at run time.</summary>
public sealed class EventTrigger : Component, IPointerTaker
{
    /// <summary>What to call for one kind of event.</summary>
    public sealed class Entry(PointerKind kind)
    {
        public PointerKind Kind => kind;
        public List<Action<PointerEvent>> Callbacks { get; } = [];
    }

    public List<Entry> Entries { get; } = [];

    public bool Takes(PointerKind kind) => Entries.Exists(entry => entry.Kind == kind);

    public void OnPointer(in PointerEvent e)
    {
        foreach (var entry in Entries.ToArray())
            if (entry.Kind == e.Kind)
                foreach (var callback in entry.Callbacks.ToArray()) callback(e);
    }
}
