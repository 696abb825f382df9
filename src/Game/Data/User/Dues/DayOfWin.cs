namespace Velmorra.Data;

/// <summary>When the player last won a level. It stands in <see cref="Dues"/> until the gift of that day is taken, and for the rest of the day.</summary>
public sealed class DayOfWin
{
    /// <summary>The server's time.</summary>
    public DateTime date;

    public static void Note()
    {
        Dues.Of<DayOfWin>().ForEach(Dues.Settle);
        Dues.Keep(new DayOfWin { date = SpecNeeds.Calendar.ServerNow });
    }
}
