namespace Velmorra.Data;

/// <summary>The clocks that events follow.</summary>
public interface ISpecCalendar
{
    /// <summary>US Pacific wall-clock time: the clock of weekdays.</summary>
    DateTime PacificNow { get; }

    /// <summary>The server's time, in UTC.</summary>
    DateTime ServerNow { get; }
}
