/*
 * Plays one clip at a time for an animator and changes to another by a condition, at a clip's end
 * or by name. Entering a state restarts its time, takes the values that its tracks drive, releases
 * those that only the old state drove, and writes the first pose. From then on MoveOn adds the
 * time passed on the animator's clock, writes the values and tells the events.
 */
namespace Velmorra.Engine.Animation;

/// <summary>The current state of one layer of an animator, and the properties that it changes.</summary>
sealed class AnimatorLayer(Animator animator, int index, Clip[] clips)
{
    const int MostStatesInAFrame = 8;
    static readonly DrivenValue[] nothing = [];

    /// <summary>
    /// Filled when a state is entered and emptied by Forget. Show pairs entry i with track i of the
    /// clip, so Bind has to keep the order of the tracks.
    /// </summary>
    readonly DrivenValue[]?[] bound = new DrivenValue[clips.Length][];
    DrivenValue[] driven = nothing;
    long lastClock, time, toldUpTo;
    int entries;

    public Clip? Current { get; private set; }

    /// <summary>Whether the state has stopped changing values, so they needn't be written each frame. Its time still goes on.</summary>
    public bool IsSettled { get; set; }
    public float NormalizedTime => Current switch
    {
        null => 0,
        { Length: 0 } => 1 + Ticks.ToSeconds(time),
        var clip => (float)(time / (double)clip.Length),
    };

    public bool Has(string name) => Find(name) >= 0;

    public void Enter(string name)
    {
        if (Find(name) is >= 0 and var next) Enter(next);
    }

    public void EnterDefault()
    {
        if (clips.Length > 0) Enter(0);
    }

    void Enter(int next)
    {
        entries++;
        animator.Stir();
        Current = clips[next];
        time = 0;
        // Below 0, because Tell leaves out its lower bound and would otherwise skip an event at
        // time 0.
        toldUpTo = -1;
        lastClock = animator.Clock;
        Drive(bound[next] ??= animator.Bind(Current));
        Show();
    }

    void Drive(DrivenValue[] next)
    {
        // A value that both states drive isn't released, so it keeps the original it already holds
        // instead of reading an animated one.
        foreach (var value in next) value.Take(index);
        foreach (var value in driven)
            if (Array.IndexOf(next, value) < 0) value.Release(index);
        driven = next;
    }

    /// <summary>Leaves the current state and puts the parts back to how they were found.</summary>
    public void PutBack()
    {
        foreach (var value in driven) value.Release(index);
        driven = nothing;
        Current = null;
    }

    /// <summary>Clears the known animated parts. They are looked up again, since some may have been added or removed.</summary>
    public void Forget() => Array.Clear(bound);

    public void FollowConditions()
    {
        // The limit ends the frame when conditions lead from state to state in a circle.
        for (int i = 0; i < MostStatesInAFrame && Current != null; i++)
        {
            var way = Current.Transitions.Find(way => Has(way.To) && way.Holds(animator.Parameters));
            if (way == null) return;
            Enter(way.To);
        }
    }

    public void SkipTime() => lastClock = animator.Clock;

    public void MoveOn(bool isResting)
    {
        long passed = animator.Clock - lastClock;
        lastClock += passed;
        if (animator.Speed != 1) passed = (long)Math.Round(passed * (double)animator.Speed);
        for (int i = 0; i < MostStatesInAFrame && Current is { } clip; i++)
        {
            time += passed;
            bool isOver = clip.AtEnd != null && time >= clip.Length && Has(clip.AtEnd.To);
            if (!isResting || clip.HasFactors) Show();
            int entry = entries;
            long before = toldUpTo;
            // Set before the events are raised: a handler may enter a state, which resets this to
            // -1, and a later write would overwrite that.
            toldUpTo = isOver ? clip.Length : time;
            clip.Tell(animator, before, toldUpTo);
            if (!isOver || entry != entries) return;
            // With length 300, time 280 and 50 passed, time becomes 330: events are told up to 300
            // and the next state starts with 30.
            passed = time - clip.Length;
            Enter(clip.AtEnd!.To);
        }
    }

    void Show()
    {
        var clip = Current!;
        long place = clip.IsLooping && clip.Length > 0 ? time % clip.Length : Math.Min(time, clip.Length);
        for (int i = 0; i < driven.Length; i++)
        {
            var track = clip.Tracks[i];
            if (!track.TryAt(place, out float value)) driven[i].Return();
            else if (track.Sprites != null) driven[i].Show(track.Sprites[(int)value]);
            else driven[i].Write(track.Factor == null ? value : value * animator.Parameters[track.Factor]);
        }
        IsSettled = clip.Tracks.Count == 0 || (!clip.IsLooping && time >= clip.Length);
    }

    int Find(string name)
    {
        for (int i = 0; i < clips.Length; i++)
            if (clips[i].Name == name) return i;
        return -1;
    }
}
