namespace Velmorra.Engine.Animation;

/// <summary>The tweens on one object, as a linked list that begins in the object itself.</summary>
static class TargetTweens
{
    public static void Join(Tween tween)
    {
        if (tween.Target is not { } target) return;
        tween.NextOnTarget = target.FirstTween;
        target.FirstTween = tween;
    }

    public static void Leave(Tween tween)
    {
        if (tween.Target is not { } target) return;
        if (target.FirstTween == tween) target.FirstTween = tween.NextOnTarget;
        else
        {
            var at = target.FirstTween;
            while (at != null && at.NextOnTarget != tween) at = at.NextOnTarget;
            if (at != null) at.NextOnTarget = tween.NextOnTarget;
        }
        tween.NextOnTarget = null;
    }

    /// <summary>
    /// Gives a tween sole control of the properties that it changes. Other tweens on the object no longer change them,
    /// except those of the same sequence.
    /// </summary>
    public static void Outdo(Tween tween)
    {
        if (tween.Drives == 0) return;
        for (var other = tween.Target?.FirstTween; other != null; other = other.NextOnTarget)
            if (other != tween && other.HasBegun && Top(other) != Top(tween)) other.Yield(tween.Drives);
    }

    public static void KillAll(EngineObject target, bool putBack)
    {
        while (target.FirstTween is { } tween)
        {
            if (putBack)
            {
                tween.Reopen();
                tween.GoBack(0);
            }
            tween.Kill();
            if (target.FirstTween == tween) Leave(tween);
        }
    }

    static Tween Top(Tween tween)
    {
        while (tween.Lead != null) tween = tween.Lead;
        return tween;
    }
}
