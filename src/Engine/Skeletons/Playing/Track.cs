
namespace Velmorra.Engine.Skeletons;

/// <summary>A numbered track of a skeleton: the animation that plays on it, and those queued to follow without a gap.</summary>
sealed class Track(Skeleton skeleton, int number)
{
    readonly Queue<TrackEntry> next = new();

    public int Number { get; } = number;
    public TrackEntry? Current { get; private set; }

    /// <summary>Whether nothing moves any more: the last animation has ended, and none is queued.</summary>
    public bool IsAtRest => Current == null || (next.Count == 0 && HasEnded(Current));

    public void Play(TrackEntry entry)
    {
        next.Clear();
        // Even the first animation of a higher track replaces a pose: the one that the lower tracks show.
        if (Current != null || Number > 0) skeleton.KeepPose();
        Change(entry);
    }

    public void Queue(TrackEntry entry)
    {
        if (Current == null) Change(entry);
        else next.Enqueue(entry);
    }

    public void Clear()
    {
        next.Clear();
        if (Current != null) skeleton.KeepPose();
        var old = Current;
        Current = null;
        if (old != null) old.Ended.Raise(skeleton, old);
    }

    /// <summary>
    /// Plays the track up to a time. If a listener starts another animation on the track, that animation begins at this time.
    /// </summary>
    public void MoveOn(long now)
    {
        while (Current is { } entry)
        {
            bool isOver = HasEnded(entry);
            while (!isOver && now - entry.Start >= (entry.Rounds + 1) * entry.Animation.Length)
            {
                entry.Rounds++;
                entry.Completed.Raise(skeleton, entry);
                if (Current != entry) return;
                isOver = HasEnded(entry) || next.Count > 0;
            }
            if (!isOver || !next.TryDequeue(out var follower)) return;
            follower.Start = Math.Max(entry.End, follower.Start);
            Change(follower);
            if (Current != follower) return;
        }
    }

    static bool HasEnded(TrackEntry entry) => entry.Rounds > 0 && (!entry.IsLooping || entry.Animation.Length == 0);

    void Change(TrackEntry entry)
    {
        var old = Current;
        if (old != null) old.Interrupted.Raise(skeleton, old);
        Current = entry;
        entry.Started.Raise(skeleton, entry);
        if (old != null) old.Ended.Raise(skeleton, old);
    }
}
