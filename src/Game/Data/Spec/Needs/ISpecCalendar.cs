namespace Velmorra.Data;

/// <summary>The clocks that events follow.</summary>
public interface ISpecCalendar
{
    /// <summary>US Pacific time, which decides when a day or a week of an event begins.</summary>
    DateTime PacificNow { get; }

    /// <summary>The server's time in UTC. Before a login, the device's.</summary>
    DateTime ServerNow { get; }
}
