using Velmorra.Data;
using Velmorra.Net;

namespace Velmorra.Gallery;

/// <summary>A clock that stands still on a chosen day of the week, so that a scene can show the events of that day.</summary>
sealed class FrozenClock : TimeProvider
{
    public DateTimeOffset Now { get; set; }
    public override DateTimeOffset GetUtcNow() => Now;

    /// <param name="weekDay">Monday 1 to Sunday 7, at one in the afternoon in California.</param>
    public static FrozenClock Stop(int weekDay)
    {
        var clock = new FrozenClock { Now = new(2026, 6, weekDay, 20, 0, 0, TimeSpan.Zero) };
        PlayerNeeds.Clock = clock;
        ServerLinks.Fill();
        return clock;
    }
}
