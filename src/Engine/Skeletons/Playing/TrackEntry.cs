namespace Velmorra.Engine.Skeletons;

/// <summary>
/// An animation that plays on a track, or is queued there. When another animation replaces it, the callbacks come in this
/// order: Interrupted of the old one, Started of the new one, Ended of the old one.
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

    /// <summary>Called when a queued animation begins. One that plays at once has begun before anyone can listen.</summary>
    public Action<TrackEntry>? Started;

    /// <summary>Called when another animation is about to take the track.</summary>
    public Action<TrackEntry>? Interrupted;

    /// <summary>Called when another animation has taken the track, or the track was cleared.</summary>
    public Action<TrackEntry>? Ended;

    /// <summary>Called when the animation has reached its end; if it loops, each time.</summary>
    public Action<TrackEntry>? Completed;

    /// <summary>When the animation begins, in ticks of the skeleton's clock.</summary>
    internal long Start { get; set; }

    /// <summary>How often the end was reached.</summary>
    internal long Rounds { get; set; }

    /// <summary>When the last full round ended, in ticks of the skeleton's clock.</summary>
    internal long End => Start + Rounds * Animation.Length;

    internal long PlaceAt(long now)
    {
        long time = Math.Max(0, now - Start), length = Animation.Length;
        return IsLooping && length > 0 ? time % length : Math.Min(time, length);
    }
}
