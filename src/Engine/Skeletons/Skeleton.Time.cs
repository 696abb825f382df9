using Velmorra.Engine.Animation;
using Velmorra.Engine.Drawing;

namespace Velmorra.Engine.Skeletons;

/// <summary>The tracks and their clock, which stands still while the skeleton is not running.</summary>
public sealed partial class Skeleton
{
    readonly List<Track> tracks = [];
    long clock, lastGameTicks;

    bool IMoves.IsListed { get; set; }

    long Clock => IsRunning ? clock + Time.GameTicks - lastGameTicks : clock;

    protected override void OnRunningChanged()
    {
        if (IsRunning)
        {
            lastGameTicks = Time.GameTicks;
            Wake();
        }
        else clock += Time.GameTicks - lastGameTicks;
    }

    bool IMoves.MoveOn()
    {
        if (!IsRunning || data == null) return false;
        clock = Clock;
        lastGameTicks = Time.GameTicks;
        for (int i = 0; i < tracks.Count; i++) tracks[i].MoveOn(clock);
        if (data == null) return false;
        Pose();
        Picture.Changed();
        foreach (var track in tracks)
            if (!track.IsAtRest) return true;
        return isChanging;
    }

    /// <summary>
    /// Marks the pose as out of date. It is updated in the next animation step, or earlier if the
    /// skeleton is drawn before that.
    /// </summary>
    void Wake()
    {
        isStale = true;
        Picture.Changed();
        if (IsRunning) AnimationStep.Skeletons.Add(this);
    }

    Track? FindTrack(int number)
    {
        foreach (var track in tracks)
            if (track.Number == number) return track;
        return null;
    }

    Track FindOrAddTrack(int number)
    {
        if (FindTrack(number) is { } known) return known;
        int place = 0;
        while (place < tracks.Count && tracks[place].Number < number) place++;
        var track = new Track(this, number);
        tracks.Insert(place, track);
        return track;
    }
}
