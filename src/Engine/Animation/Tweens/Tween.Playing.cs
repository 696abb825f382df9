namespace Velmorra.Engine.Animation;

/// <summary>Plays a tween: moves it forwards or back in time, and repeats it.</summary>
public abstract partial class Tween
{
    bool IMoves.MoveOn()
    {
        if (Lead != null) return false;
        GoTo(clock.Passed);
        return !IsFinished;
    }

    /// <summary>
    /// Moves the tween forwards to a time in ticks. The time counts from the creation of the tween or, in a sequence, from
    /// the tween's turn. An exception ends only this tween.
    /// </summary>
    internal void GoTo(long time)
    {
        if (phase >= Phase.Done) return;
        if (IsDead) { Kill(); return; }
        if (time < delay) return;
        try { Play(time - delay); }
        catch (Exception error)
        {
            Log.Exception(error, $"tween of {Target}");
            Kill();
        }
    }

    /// <summary>Goes back to an earlier time, without callbacks; from there the tween can go on again.</summary>
    internal void GoBack(long time)
    {
        if (!hasStart || IsDead) return;
        phase = Phase.Open;
        Place(PlaceAt(Math.Max(0, time - delay), out turn));
    }

    void Play(long time)
    {
        if (isFresh)
        {
            isFresh = false;
            TargetTweens.Outdo(this);
            if (!hasStart) Begin();
            hasStart = true;
            started?.Invoke();
        }
        long place = PlaceAt(time, out long now);
        for (; turn < now && !IsFinished; turn++) EndTurn(backAndForth, turn % 2 == 1);
        if (!IsFinished) Place(place);
        if (!IsFinished) updated?.Invoke();
        if (IsFinished || !IsOver(time)) return;
        phase = Phase.Done;
        if (Lead == null) Retire();
        done?.Invoke();
    }

    bool IsOver(long time) => Length == 0 || (turns >= 0 && time >= Length * Math.Max(turns, 1));

    long PlaceAt(long time, out long turn)
    {
        bool over = IsOver(time);
        turn = over ? Math.Max(turns, 1) - 1 : time / Length;
        long place = over ? Length : time - turn * Length;
        return backAndForth && turn % 2 == 1 ? Length - place : place;
    }

    /// <summary>How much of the change is done after this many ticks, shaped by the ease or the curve.</summary>
    private protected float Shape(long place)
    {
        float share = Length == 0 ? 1 : (float)(place / (double)Length);
        return curve?.Evaluate(share) ?? ease.At(share);
    }

    private protected bool IsShaped => curve != null || ease != Ease.Linear;

    /// <summary>Called once, when the delay is over, to read the start values.</summary>
    private protected virtual void Begin() { }

    /// <summary>Updates the object to where the change is after this many ticks.</summary>
    private protected abstract void Place(long place);

    /// <summary>Called before a loop begins its next repetition, to play what is left of the current one.</summary>
    private protected virtual void EndTurn(bool backAndForth, bool wasBack) { }

    /// <summary>The properties that this tween changes, as bits by <see cref="Channel"/>.</summary>
    internal virtual uint Drives => 0;

    /// <summary>Makes the tween leave these properties alone, because a later one changes them now.</summary>
    internal void Yield(uint channels) => lost |= channels;

    private protected bool HasLost(uint channels) => (lost & channels) != 0;
}
