namespace Velmorra.Data;

/// <summary>When the player last won a level on a day. It stands in <see cref="Dues"/> until that day's gift, if there is one, was had at home.</summary>
public sealed class DayOfWin
{
    /// <summary>The server's time.</summary>
    public DateTime date;

    /// <summary>When that day began, where the player was; not known of wins from before this was kept.</summary>
    public DateTime midnight;

    /// <summary>See <see cref="DailyClock"/>.</summary>
    internal DateTime Day => midnight == default ? DailyClock.MidnightBefore(date) : midnight;

    /// <summary>Besides today's gift one may be late. Who misses more begins the row again.</summary>
    public static void Note()
    {
        var wins = Dues.Of<DayOfWin>();
        wins.Remove(wins.FindLast(static win => !DailyClock.IsToday(win.Day))!);
        wins.ForEach(Dues.Settle);
        Dues.Keep(new DayOfWin { date = SpecNeeds.Calendar.ServerNow, midnight = DailyClock.Today });
    }
}
