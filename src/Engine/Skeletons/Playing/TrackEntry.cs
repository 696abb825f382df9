namespace Velmorra.Engine.Skeletons;

/// <summary>
/// One playing of an animation. When another takes its track, the order is: complete and interrupted of the old one, started
/// of the new one, ended of the old one.
/// </summary>
public sealed class TrackEntry
{
    internal TrackEntry(SkeletonAnimation animation, bool isLooping, long start)
    {
        Animation = animation;
        IsLooping = isLooping;
        Start = start;
    }

    public SkeletonAnimation Animation { get; }
    public bool IsLooping { get; }

    /// <summary>A queued entry has its turn. One that plays at once has started before anyone can listen.</summary>
    public Action<TrackEntry>? Started;

    /// <summary>Another one takes the track.</summary>
    public Action<TrackEntry>? Interrupted;

    /// <summary>Another one has taken the track, or it was cleared.</summary>
    public Action<TrackEntry>? Ended;

    /// <summary>The end was reached; of a looping one, each time.</summary>
    public Action<TrackEntry>? Completed;

    /// <summary>On the clock of the skeleton.</summary>
    internal long Start { get; set; }

    /// <summary>How often the end was reached.</summary>
    internal long Rounds { get; set; }

    /// <summary>After all rounds so far.</summary>
    internal long End => Start + Rounds * Animation.Length;

    internal long PlaceAt(long now)
    {
        long time = Math.Max(0, now - Start), length = Animation.Length;
        return IsLooping && length > 0 ? time % length : Math.Min(time, length);
    }
}
