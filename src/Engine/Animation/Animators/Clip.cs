using System.Collections;

namespace Velmorra.Engine.Animation;

/// <summary>A moment of a clip, in ticks, at which the animator raises its event with this text.</summary>
public readonly record struct ClipEvent(long Time, string Text);

/// <summary>
/// A named state of an animator: what its parts do over time. All copies of an object share the clip, which never changes:
/// <code>new Clip("crush", 0.3f) { Scale("", (0, 1), (0.1f, 1.25f), (0.3f, 0)), Event(0.25f, "OnCrushed") }</code>
/// Without a length it lasts until its last key or event.
/// </summary>
public sealed class Clip(string name, float length = 0, bool loop = false) : IEnumerable
{
    readonly List<Track> tracks = [];
    readonly List<ClipEvent> events = [];
    readonly List<Transition> transitions = [];

    public string Name { get; } = name;
    public bool IsLooping { get; } = loop;

    internal long Length { get; private set; } = Ticks.From(length);
    internal IReadOnlyList<Track> Tracks => tracks;
    internal List<Transition> Transitions => transitions;
    internal Transition? AtEnd { get; private set; }
    internal bool HasFactors { get; private set; }

    /// <summary>Whether the state neither moves anything nor raises events.</summary>
    internal bool IsEmpty => tracks.Count == 0 && events.Count == 0;

    public void Add(Track[] more)
    {
        foreach (var track in more)
        {
            tracks.Add(track);
            HasFactors |= track.Factor != null;
            Reach(track.End);
        }
    }

    public void Add(ClipEvent moment)
    {
        int place = events.Count;
        while (place > 0 && events[place - 1].Time > moment.Time) place--;
        events.Insert(place, moment);
        Reach(moment.Time);
    }

    public void Add(Transition transition)
    {
        if (transition.Condition == Condition.AtEnd) AtEnd = transition;
        else transitions.Add(transition);
    }

    /// <summary>Raises all events that lie between two times. A looping clip raises its events in each repetition.</summary>
    internal void Tell(Animator animator, long after, long upTo)
    {
        if (events.Count == 0) return;
        long round = IsLooping && Length > 0 ? Length : long.MaxValue;
        for (long start = Math.Max(0, after) / round * round; start <= upTo; start += round)
        {
            foreach (var moment in events)
                if (start + moment.Time > after && start + moment.Time <= upTo) animator.Raise(moment.Text);
            if (round == long.MaxValue) return;
        }
    }

    void Reach(long time)
    {
        if (length == 0) Length = Math.Max(Length, time);
    }

    IEnumerator IEnumerable.GetEnumerator() => tracks.GetEnumerator();
    public override string ToString() => Name;
}
