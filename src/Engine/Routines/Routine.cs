namespace Velmorra.Engine;

/// <summary>Code that runs over several frames and waits in between. Others can stop it or wait for its end.</summary>
public sealed class Routine
{
    readonly IEnumerator<Wait> steps;
    Wait wait;
    long since, sincePass, stoppedPass = -1;
    int sinceFrame;
    bool stepping, stopped;
    List<Routine>? waiters;

    internal Routine(Component? host, IEnumerator<Wait> steps)
    {
        Host = host;
        this.steps = steps;
    }

    internal Component? Host { get; }

    /// <summary>Ended by itself, by an error, or stopped.</summary>
    public bool IsDone { get; private set; }

    /// <summary>Stops the routine at its current wait. A routine that stops itself still runs on to its next wait.</summary>
    public void Stop()
    {
        if (IsDone || stopped) return;
        stopped = true;
        if (!stepping) Finish(natural: false);
    }

    /// <summary>Runs the routine until it has to wait. Waits that are already over don't stop it.</summary>
    internal void Advance()
    {
        do
        {
            stepping = true;
            bool more;
            try { more = steps.MoveNext(); }
            catch (Exception error)
            {
                Log.Exception(error, $"routine of {Host}");
                stepping = false;
                Finish(natural: false);
                return;
            }
            stepping = false;
            if (!more || stopped)
            {
                Finish(natural: !stopped);
                return;
            }
            Begin(steps.Current);
        }
        while (EndsAtOnce());
    }

    void Begin(in Wait next)
    {
        wait = next;
        sinceFrame = Time.Frame;
        sincePass = RoutineRunner.PassNumber;
        since = next.What switch
        {
            Wait.Kind.Game => Time.GameTicks,
            Wait.Kind.Unscaled => Time.UnscaledTicks,
            Wait.Kind.Real => Time.RealTicks,
            _ => 0,
        };
        if (next.What == Wait.Kind.Routine && next.Target is Routine { IsDone: false } other) (other.waiters ??= []).Add(this);
    }

    bool EndsAtOnce() => wait.What switch
    {
        Wait.Kind.Until => Holds(),
        Wait.Kind.Routine => ((Routine)wait.Target!) is { IsDone: true } other && other.stoppedPass < RoutineRunner.PassNumber,
        Wait.Kind.Finish => ((IFinishes)wait.Target!).IsFinished,
        _ => false,
    };

    /// <summary>Whether the wait is over in the given pass of the frame.</summary>
    internal bool IsDue(RoutinePass pass)
    {
        if (IsDone || stepping) return false;
        switch (wait.What)
        {
            case Wait.Kind.EndOfFrame: return pass == RoutinePass.EndOfFrame && sincePass < RoutineRunner.PassNumber;
            case Wait.Kind.FixedStep: return pass == RoutinePass.FixedStep && sincePass < RoutineRunner.PassNumber;
        }
        if (pass != RoutinePass.Frame) return false;
        return wait.What switch
        {
            Wait.Kind.Frame => Time.Frame > sinceFrame,
            Wait.Kind.Game => Time.Frame > sinceFrame && Time.GameTicks - since >= wait.Length,
            Wait.Kind.Unscaled => Time.Frame > sinceFrame && Time.UnscaledTicks - since >= wait.Length,
            Wait.Kind.Real => Time.Frame > sinceFrame && Time.RealTicks - since >= wait.Length,
            _ => EndsAtOnce(),
        };
    }

    bool Holds()
    {
        try { return ((Func<bool>)wait.Target!)(); }
        catch (Exception error)
        {
            Log.Exception(error, $"wait of a routine of {Host}");
            Finish(natural: false);
            return false;
        }
    }

    /// <summary>
    /// Ends the routine. Routines that wait for it go on at once if it ended by itself. If it was stopped or has failed,
    /// they go on in the next <see cref="RoutinePass.Frame"/> pass.
    /// </summary>
    void Finish(bool natural)
    {
        if (IsDone) return;
        IsDone = true;
        if (!natural) stoppedPass = RoutineRunner.PassNumber;
        RoutineRunner.Ended(this);
        try { steps.Dispose(); }
        catch (Exception error) { Log.Exception(error, $"end of a routine of {Host}"); }
        if (!natural || waiters == null) return;
        foreach (var waiter in waiters)
            if (!waiter.IsDone && !waiter.stepping && waiter.wait.Target == this) waiter.Advance();
    }
}
