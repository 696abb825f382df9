namespace Velmorra.Engine.Sound;

/// <summary>What the mixer remembers of an effect: where its series is, and which take was heard last.</summary>
sealed class Series(Climb climb)
{
    readonly long pause = SampleRate.Frames(climb.Seconds);
    long last = long.MinValue / 2;
    int step, take;

    /// <summary>The step of a start at this frame. Those of one moment share it.</summary>
    public int StepAt(long now)
    {
        long since = now - last;
        if (since > pause) step = 0;
        else if (since >= Mixer.SameMoment) step = Climb.TurnRound(step + 1);
        else return step;
        last = now;
        return step;
    }

    /// <summary>Any but the last one.</summary>
    /// <param name="chance">0 up to 1.</param>
    public int NextTake(int takes, double chance) => take = takes < 2 ? 0 : (take + 1 + (int)(chance * (takes - 1))) % takes;
}
