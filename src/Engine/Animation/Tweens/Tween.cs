namespace Velmorra.Engine.Animation;

/// <summary>
/// A change over time. It runs by itself from the moment it is made, also while its target is inactive, and ends without
/// callbacks when the target is destroyed. If two tweens change the same property, the one that began later wins.
/// </summary>
public abstract partial class Tween : IFinishes, IMoves
{
    enum Phase : byte { Open, Done, Killed }

    TweenClock clock = new();
    Phase phase;
    bool isFresh = true, hasStart, backAndForth;
    long delay, turn;
    int turns = 1;
    uint lost;
    Ease ease = Ease.OutQuad;
    Curve? curve;
    Action? started, updated, done;

    private protected Tween(EngineObject? target = null, float seconds = 0)
    {
        AnimationStep.Tweens.Add(this);
        Length = Ticks.From(Math.Max(0, seconds));
        if (target != null) On(target);
    }

    /// <summary>Completed, killed, or its target destroyed.</summary>
    public bool IsFinished => phase >= Phase.Done || IsDead;
    internal bool HasBegun => !isFresh;

    /// <summary>Whether the tween was killed or its target destroyed. It then moves nothing any more.</summary>
    internal bool IsDead => IsKilled || Target is { IsDestroyed: true };
    internal bool IsKilled => phase == Phase.Killed;
    private protected bool IsEndless => turns < 0;

    /// <summary>The sequence that this tween is a part of, if any.</summary>
    internal Sequence? Lead { get; set; }
    internal EngineObject? Target { get; private set; }
    internal Tween? NextOnTarget { get; set; }

    /// <summary>The ticks that the change takes from start to end. A loop repeats it.</summary>
    private protected long Length { get; set; }

    /// <summary>The ticks of the delay and all repetitions together. For an endless loop, a number that is never reached.</summary>
    internal long WholeLength => turns < 0 && Length > 0 ? long.MaxValue / 4 : delay + Length * Math.Max(turns, 1);

    bool IMoves.IsListed { get; set; }

    public Tween With(Ease ease) { this.ease = ease; curve = null; return this; }
    public Tween With(Curve curve) { this.curve = curve; return this; }

    /// <summary>Delays the tween. The value from which it starts is read after the delay.</summary>
    public Tween After(float seconds) { delay = Ticks.From(seconds); return this; }

    /// <summary>Makes the tween ignore the time scale of the game.</summary>
    public Tween Unscaled() { clock.IgnoreTimeScale(); return this; }

    /// <summary>
    /// Plays the change this many times, or for ever with -1. With <c>backAndForth</c>, every second time runs backwards.
    /// </summary>
    public Tween Loop(int times = -1, bool backAndForth = false)
    {
        turns = times;
        this.backAndForth = backAndForth;
        return this;
    }

    /// <summary>
    /// Ties the tween to an object: the tween ends when the object is destroyed, and <see cref="Tweens.KillAll"/> stops it.
    /// </summary>
    public Tween On(EngineObject target)
    {
        TargetTweens.Leave(this);
        Target = target;
        TargetTweens.Join(this);
        return this;
    }

    public Tween OnStart(Action action) { started += action; return this; }
    public Tween OnUpdate(Action action) { updated += action; return this; }
    public Tween OnDone(Action action) { done += action; return this; }

    /// <summary>Stops the tween where it is, without callbacks.</summary>
    public void Kill()
    {
        if (phase == Phase.Killed || (phase == Phase.Done && Lead == null)) return;
        phase = Phase.Killed;
        Retire();
    }

    /// <summary>Revives a finished or killed tween, so that it can go back to its start.</summary>
    internal virtual void Reopen()
    {
        TargetTweens.Leave(this);
        TargetTweens.Join(this);
        phase = Phase.Open;
        isFresh = true;
        lost = 0;
    }

    /// <summary>Called when the tween has ended for good: takes it off the list of its target.</summary>
    internal virtual void Retire() => TargetTweens.Leave(this);
}
