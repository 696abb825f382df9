namespace Velmorra.Data;

/// <summary>When the player last won a level. It stands in <see cref="Dues"/> for the rest of that day, whose gift is the player's.</summary>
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
