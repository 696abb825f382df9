using Velmorra.Engine.Animation;
using Velmorra.Engine.Drawing;

namespace Velmorra.Engine.Skeletons;

/// <summary>
/// A picture made of parts on bones. It wears skins, and plays animations on numbered tracks, of which the higher ones
/// override the lower ones. It moves with game time. Unknown names are ignored.
/// </summary>
public sealed partial class Skeleton : Visual, IMoves
{
    SkeletonData? data;
    SkeletonSkin? skin;
    bool flipX;

    public Skeleton() { }

    /// <summary>Reads assets/skeletons/NAME.json on first use.</summary>
    public Skeleton(string name) => Data = SkeletonData.Get(name);

    /// <summary>What the skeleton consists of. When set, it starts at rest and in its initial skin; null shows nothing.</summary>
    public SkeletonData? Data
    {
        get => data;
        set
        {
            data = value;
            Initialize();
        }
    }

    /// <summary>The name of the skin that is worn after <see cref="Initialize"/>.</summary>
    public string InitialSkin { get; set; } = SkeletonSkin.DefaultName;

    /// <summary>The skin that is worn over the default skin.</summary>
    public SkeletonSkin? Skin
    {
        get => skin;
        set
        {
            skin = value;
            Wake();
        }
    }

    /// <summary>Mirrors the skeleton from left to right.</summary>
    public bool FlipX { get => flipX; set { if (flipX != value) { flipX = value; Picture.Changed(); } } }

    /// <summary>Whether the skeleton is drawn in the tree order of its canvas, like a control, instead of by its own order.</summary>
    public bool InCanvas { get; init; }

    protected internal override bool FollowsCanvas => InCanvas;

    /// <summary>Stops all animations without callbacks, returns the bones to rest and puts the initial skin on.</summary>
    public void Initialize()
    {
        tracks.Clear();
        PrepareBones();
        Wear(InitialSkin);
    }

    /// <summary>Wears a copy of one of the data's skins, which can then be changed freely.</summary>
    public void Wear(string skinName)
    {
        if (data?.FindSkin(skinName) is not { } found) return;
        var copy = new SkeletonSkin(skinName);
        copy.Add(found);
        Skin = copy;
    }

    /// <summary>Plays an animation at once, in place of the track's current animation and its queue.</summary>
    public TrackEntry? Play(int track, string animation, bool loop = false)
    {
        if (MakeEntry(animation, loop) is not { } entry) return null;
        FindOrAddTrack(track).Play(entry);
        Wake();
        return entry;
    }

    /// <summary>
    /// Adds an animation to the queue of a track. It follows the animation before it without a gap. If that one loops, it ends with
    /// its current round.
    /// </summary>
    public TrackEntry? Queue(int track, string animation, bool loop = false)
    {
        if (MakeEntry(animation, loop) is not { } entry) return null;
        FindOrAddTrack(track).Queue(entry);
        Wake();
        return entry;
    }

    /// <summary>Stops the animation of a track and clears its queue. Parts that no other track moves go back to rest.</summary>
    public void Stop(int track)
    {
        FindTrack(track)?.Clear();
        Wake();
    }

    /// <summary>The animation that plays on a track, or has ended there; null if there is none.</summary>
    public TrackEntry? Playing(int track) => FindTrack(track)?.Current;

    /// <summary>The seconds that an animation takes; 0 for one that is not there.</summary>
    public float LengthOf(string animation) => data?.FindAnimation(animation)?.Seconds ?? 0;

    TrackEntry? MakeEntry(string animation, bool loop) =>
        data?.FindAnimation(animation) is { } found ? new(found, loop, Clock) : null;
}
