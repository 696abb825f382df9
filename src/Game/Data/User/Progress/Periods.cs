namespace Velmorra.Data;

/// <summary>Tells when a month or a week is over, on clocks that may be wrong.</summary>
public static class Periods
{
    /// <summary>
    /// Whether the period to which something belongs is over. Periods, such as months, are numbers that rise with time. If the thing's
    /// period lies in the future, a clock is or was wrong. Then the period in which this was first noticed counts instead.
    /// </summary>
    /// <param name="seen">The period in which a wrong clock was first noticed in this way; 0 if none was. Stored with the thing.</param>
    public static bool IsOver(int own, int present, ref int seen)
    {
        if (present >= own) seen = 0;
        else if (seen == 0) seen = present;
        return present > (seen == 0 ? own : seen);
    }
}
