using Velmorra.Engine;
using Velmorra.Engine.Regional;

namespace Velmorra.Data;

/// <summary>
/// What the player's record needs from other parts of the game. Each part registers here when it starts. Until then the game has
/// no server, no reports and no screens.
/// </summary>
public static class PlayerNeeds
{
    sealed class Nobody : IPlayerServer, IPlayerReports, IPlayerScreens, IPlayerCalendar, IPlayerStore, IPlayerStory;

    static readonly Nobody nobody = new();

    static PlayerNeeds() => GameLoop.OnReset(Reset);

    /// <summary>The device's clock, which the Pacific calendar asks too.</summary>
    public static TimeProvider Clock { get => PacificTime.Clock; set => PacificTime.Clock = value; }
    public static IPlayerServer Server { get; set; } = nobody;
    public static IPlayerReports Reports { get; set; } = nobody;
    public static IPlayerScreens Screens { get; set; } = nobody;
    public static IPlayerCalendar Calendar { get; set; } = nobody;
    public static IPlayerStore Store { get; set; } = nobody;
    public static IPlayerStory Story { get; set; } = nobody;

    /// <summary>The moment at which the clock of this device shows a local time.</summary>
    public static DateTimeOffset OnDevice(DateTime time) => new(DateTime.SpecifyKind(time, DateTimeKind.Unspecified), Clock.LocalTimeZone.GetUtcOffset(time));

    public static void Reset()
    {
        Clock = TimeProvider.System;
        Server = nobody;
        Reports = nobody;
        Screens = nobody;
        Calendar = nobody;
        Store = nobody;
        Story = nobody;
    }
}
