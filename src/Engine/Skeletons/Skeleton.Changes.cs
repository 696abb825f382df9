using Velmorra.Engine.Animation;

namespace Velmorra.Engine.Skeletons;

/// <summary>The transition from one animation to the next.</summary>
public sealed partial class Skeleton
{
    BonePose[] before = [];
    long changedAt;
    bool isPosed, isChanging;

    /// <summary>
    /// How many seconds the bones take to move from the pose of a replaced animation to the next one. Pictures change at
    /// once. Queued animations don't need this: each should begin in the pose in which the one before it ends.
    /// </summary>
    public float ChangeSeconds { get; init; }

    /// <summary>
    /// Remembers the present pose, from which the bones then move to the next animation. Called when an animation is about
    /// to be replaced or stopped.
    /// </summary>
    internal void KeepPose()
    {
        if (ChangeSeconds <= 0 || !isPosed) return;
        if (before.Length != posed.Length) before = new BonePose[posed.Length];
        posed.CopyTo(before, 0);
        changedAt = Clock;
        isChanging = true;
    }

    void GoOver()
    {
        float share = (clock - changedAt) / (float)Ticks.From(ChangeSeconds);
        isChanging = share < 1;
        if (!isChanging) return;
        share = Ease.OutSine.At(Math.Max(0, share));
        for (int i = 0; i < posed.Length; i++) posed[i] = before[i].Towards(posed[i], share);
    }
}
