namespace Velmorra.Data;

/// <summary>Months and weeks that end, on clocks that may be wrong.</summary>
public static class Periods
{
    /// <summary>
    /// Whether the period to which something belongs is over. One that lies ahead tells nothing yet: either the clock stands in the past
    /// now, or it was ahead then. In the second case time goes on, and a later period begins before that one does.
    /// </summary>
    /// <param name="seen">The period in which the thing was first found to lie ahead; 0 if it doesn't. It is kept with the thing.</param>
    public static bool IsOver(int own, int present, ref int seen)
    {
        if (present >= own) seen = 0;
        else if (seen == 0) seen = present;
        return present > (seen == 0 ? own : seen);
    }
}
