namespace Velmorra.Data;

/// <summary>Tells when a month or a week is over, on clocks that may be wrong.</summary>
public static class Periods
{
    /// <summary>
    /// Whether the period to which something belongs is over. Periods are numbers that rise with time. If its own lies in the
    /// future, the clock is behind now, or was ahead then. That can't be told apart at first, so the period is over when the
    /// one in which this was noticed is.
    /// </summary>
    /// <param name="seen">The period in which its own was first found to lie in the future; 0 if it doesn't. Stored with the thing.</param>
    public static bool IsOver(int own, int present, ref int seen)
    {
        if (present >= own) seen = 0;
        else if (seen == 0) seen = present;
        return present > (seen == 0 ? own : seen);
    }
}
