namespace Velmorra.Data;

/// <summary>Tells when a month or a week is over, on clocks that may be wrong.</summary>
public static class Periods
{
    /// <summary>
    /// Whether the period of something, such as the month of a pass, is over. Periods are numbers that rise with
    /// time. If the period seems to lie in the future, a clock is or was wrong. The period in which this was
    /// first noticed then counts instead.
    /// </summary>
    /// <param name="seen">
    /// The period in which a wrong clock was first noticed; 0 if none was. The caller has to store this value.
    /// </param>
    public static bool IsOver(int own, int present, ref int seen)
    {
        if (present >= own) seen = 0;
        else if (seen == 0) seen = present;
        return present > (seen == 0 ? own : seen);
    }
}
