namespace Velmorra.Engine.Animation;

/// <summary>
/// Combines several tweens into one. They play one after the other or side by side. The sequence ends without callbacks if
/// all its objects are destroyed before it has finished moving them, or if all their tweens are killed.
/// </summary>
public sealed class Sequence : Tween
{
    readonly record struct Part(Tween Tween, long Start);

    readonly List<Part> parts = [];
    long lastStart, at;

    public Sequence() => With(Ease.Linear);

    /// <summary>Plays a tween after all that were added before.</summary>
    public Sequence Append(Tween tween) => Insert(tween, Length);

    /// <summary>Plays a tween beside the one added last: both begin together.</summary>
    public Sequence Join(Tween tween) => Insert(tween, lastStart);

    public Sequence Wait(float seconds)
    {
        lastStart = Length;
        Length += Ticks.From(Math.Max(0, seconds));
        return this;
    }

    public Sequence Call(Action action) => Append(new CallTween(action));

    Sequence Insert(Tween tween, long start)
    {
        tween.Lead = this;
        parts.Add(new(tween, start));
        lastStart = start;
        Length = Math.Max(Length, start + tween.WholeLength);
        return this;
    }

    private protected override void Place(long place)
    {
        long to = IsShaped ? (long)(Shape(place) * Length) : place;
        if (to >= at) Forward(to);
        else Back(to);
        at = to;
        if (HasNothingLeft()) Kill();
    }

    private protected override void EndTurn(bool backAndForth, bool wasBack)
    {
        Place(wasBack ? 0 : Length);
        if (backAndForth) return;
        Back(0);
        at = 0;
    }

    void Forward(long to)
    {
        for (int i = 0; i < parts.Count && !IsFinished; i++)
            if (parts[i].Start <= to) parts[i].Tween.GoTo(to - parts[i].Start);
    }

    void Back(long to)
    {
        for (int i = parts.Count - 1; i >= 0; i--)
            if (parts[i].Start + parts[i].Tween.WholeLength >= to) parts[i].Tween.GoBack(to - parts[i].Start);
    }

    bool HasNothingLeft()
    {
        bool wasCut = false;
        foreach (var part in parts)
        {
            if (part.Tween is not Sequence && part.Tween.Target == null) continue;
            if (!part.Tween.IsDead) return false;
            wasCut |= part.Tween.IsKilled || IsEndless;
        }
        return wasCut;
    }

    internal override void Reopen()
    {
        base.Reopen();
        foreach (var part in parts) part.Tween.Reopen();
    }

    internal override void Retire()
    {
        base.Retire();
        foreach (var part in parts) part.Tween.Retire();
    }
}

/// <summary>Calls an action at its turn in a sequence.</summary>
sealed class CallTween : Tween
{
    public CallTween(Action action) => OnDone(action);
    private protected override void Place(long place) { }
}
