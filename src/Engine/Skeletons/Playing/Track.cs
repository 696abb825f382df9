
namespace Velmorra.Engine.Skeletons;

/// <summary>What plays on one track, and what comes after it without a gap.</summary>
sealed class Track(Skeleton skeleton, int number)
{
    readonly Queue<TrackEntry> next = new();

    public int Number { get; } = number;
    public TrackEntry? Current { get; private set; }

    /// <summary>The last pose stands and nothing waits.</summary>
    public bool IsAtRest => Current == null || (next.Count == 0 && HasEnded(Current));

    public void Play(TrackEntry entry)
    {
        next.Clear();
        // What comes above the first track takes the place of what that one does.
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

    /// <summary>Goes on to a time; whatever a listener starts in its place begins there.</summary>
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
