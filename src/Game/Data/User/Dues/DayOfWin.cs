namespace Velmorra.Data;

/// <summary>
/// A day on which the player has won a level. It stays in <see cref="Dues"/> until the lobby has given the player that day's
/// gift, if there is one.
/// </summary>
public sealed class DayOfWin
{
    /// <summary>When the player last won on that day, by the server's clock.</summary>
    public DateTime date;

    /// <summary>
    /// When that day began in the player's time zone, as UTC. Default in records of earlier versions, which didn't store it.
    /// </summary>
    public DateTime midnight;

    /// <summary>The midnight with which the day began, as UTC: see <see cref="DailyClock"/>.</summary>
    internal DateTime Day => midnight == default ? DailyClock.MidnightBefore(date) : midnight;

    /// <summary>
    /// Notes that the player has won a level today. Of the earlier days only the latest is kept, since gifts of
    /// older days can't be given any more.
    /// </summary>
    public static void Note()
    {
        var wins = Dues.Of<DayOfWin>();
        wins.Remove(wins.FindLast(static win => !DailyClock.IsToday(win.Day))!);
        wins.ForEach(Dues.Settle);
        Dues.Keep(new DayOfWin { date = SpecNeeds.Calendar.ServerNow, midnight = DailyClock.Today });
    }
}
