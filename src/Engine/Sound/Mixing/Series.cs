namespace Velmorra.Engine.Sound;

/// <summary>
/// What the mixer remembers of an effect: which take was played last, and how far up the scale it is when it starts again and again.
/// </summary>
sealed class Series(Climb climb)
{
    readonly long pause = SampleRate.Frames(climb.Seconds);
    long last = long.MinValue / 2;
    int step, take;

    /// <summary>
    /// How many steps of the scale the effect climbs if it starts at this audio frame: one more than last time, or 0 after a pause.
    /// Starts at almost the same moment share a step.
    /// </summary>
    public int StepAt(long now)
    {
        long since = now - last;
        if (since > pause) step = 0;
        else if (since >= Mixer.SameMoment) step = Climb.TurnRound(step + 1);
        else return step;
        last = now;
        return step;
    }

    /// <summary>Which take of the sound comes next: never the same twice in a row, unless there is only one.</summary>
    /// <param name="chance">A random number from 0 up to 1.</param>
    public int NextTake(int takes, double chance) => take = takes < 2 ? 0 : (take + 1 + (int)(chance * (takes - 1))) % takes;
}
