using Velmorra.Engine.Animation;

namespace Velmorra.Engine.Skeletons;

/// <summary>How an animation takes the place of another.</summary>
public sealed partial class Skeleton
{
    BonePose[] before = [];
    long changedAt;
    bool isPosed, isChanging;

    /// <summary>
    /// Seconds in which the bones go from one animation into another that is played in its place; pictures change at once.
    /// What was queued follows without that: it should begin where the one before it ends.
    /// </summary>
    public float ChangeSeconds { get; init; }

    /// <summary>What a track plays is about to be cut off.</summary>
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
