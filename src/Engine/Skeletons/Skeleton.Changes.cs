using Velmorra.Engine.Animation;

namespace Velmorra.Engine.Skeletons;

/// <summary>How an animation takes the place of another.</summary>
public sealed partial class Skeleton
{
    BonePose[] before = [];
    long changedAt;
    bool isPosed, isChanging;

    /// <summary>
    /// The seconds in which the bones move from the pose of one animation to the next, if that replaces it; pictures change
    /// at once. A queued animation doesn't need this, since it should begin in the pose in which the one before it ends.
    /// </summary>
    public float ChangeSeconds { get; init; }

    /// <summary>
    /// Called when an animation is about to be replaced: keeps the present pose, from which the bones
    /// move over to the next one.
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
