namespace Velmorra.Engine;

/// <summary>What a routine waits for. It stores no progress, so the same value can be used many times.</summary>
public readonly struct Wait
{
    internal enum Kind : byte { Frame, Game, Unscaled, Real, Until, EndOfFrame, FixedStep, Routine, Finish }

    internal readonly Kind What;
    internal readonly long Length;
    internal readonly object? Target;

    Wait(Kind what, long length = 0, object? target = null)
    {
        What = what;
        Length = length;
        Target = target;
    }

    public static readonly Wait NextFrame = default;

    /// <summary>Waits until the current frame has been drawn. If that has happened already, waits for the next one.</summary>
    public static readonly Wait EndOfFrame = new(Kind.EndOfFrame);
    public static readonly Wait FixedStep = new(Kind.FixedStep);

    /// <summary>Waits this many seconds of game time; with 0 or less, until the next frame.</summary>
    public static Wait Seconds(float seconds) => new(Kind.Game, Ticks.From(seconds));

    /// <summary>Waits this many seconds, whatever the time scale of the game.</summary>
    public static Wait UnscaledSeconds(float seconds) => new(Kind.Unscaled, Ticks.From(seconds));

    /// <summary>Waits this many seconds by the wall clock, which also goes on while the window is minimised.</summary>
    public static Wait RealSeconds(float seconds) => new(Kind.Real, Ticks.From(seconds));

    /// <summary>Waits until the function is true. It is tested at once, then each frame.</summary>
    public static Wait Until(Func<bool> holds) => new(Kind.Until, 0, holds);

    /// <summary>Waits for the end of another routine, on any host; a stopped one counts as ended.</summary>
    public static Wait For(Routine routine) => new(Kind.Routine, 0, routine);

    /// <summary>Waits for the end of a tween or another thing that finishes.</summary>
    public static Wait For(IFinishes thing) => new(Kind.Finish, 0, thing);

    public static implicit operator Wait(Routine routine) => For(routine);
}

/// <summary>Something a routine can wait for the end of.</summary>
public interface IFinishes { bool IsFinished { get; } }
