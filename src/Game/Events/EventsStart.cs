using Velmorra.Lobby;

namespace Velmorra.Events;

/// <summary>What events show in the lobby.</summary>
public static class EventsStart
{
    public static void Fill()
    {
        HomeSteps.Attendance = DailyGifts.Show;
        HomeSteps.FirstCookie = FirstCookies.Show;
        HomeNeeds.LeftButtons.Add(static () => new DidavezArerurButton());
    }
}
