namespace Velmorra.Data;

/// <summary>When the player last won a level on a day. It stands in <see cref="Dues"/> until that day's gift, if there is one, was had at home.</summary>
public sealed class DayOfWin
{
    /// <summary>So many days may wait: nobody wants to sit through a month of calendars.</summary>
    const int Most = 7;

    /// <summary>The server's time.</summary>
    public DateTime date;

    /// <summary>When that day began, where the player was; not known of wins from before this was kept.</summary>
    public DateTime midnight;

    /// <summary>See <see cref="DailyClock"/>.</summary>
    internal DateTime Day => midnight == default ? DailyClock.MidnightBefore(date) : midnight;

    public static void Note()
    {
        var wins = Dues.Of<DayOfWin>();
        foreach (var win in wins.Where(static win => DailyClock.IsToday(win.Day)).Concat(wins.SkipLast(Most - 1)).ToArray()) Dues.Settle(win);
        Dues.Keep(new DayOfWin { date = SpecNeeds.Calendar.ServerNow, midnight = DailyClock.Today });
    }
}
