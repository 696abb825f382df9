/*
 * Plugs the event features into the hooks that the lobby calls. Fill has to run before the lobby
 * reads them, and only once, because the button lists would otherwise receive their entries twice.
 */
using Velmorra.Data;
using Velmorra.Lobby;

namespace Velmorra.Events;

/// <summary>Connects the events with the lobby, which can't call them directly.</summary>
public static class EventsStart
{
    public static void Fill()
    {
        HomeSteps.Attendance = DailyGifts.Show;
        HomeSteps.LateAttendance = DailyGifts.ShowLate;
        // Uses HasGift and not IsRewardable, since a mere check must not set the calendar back to
        // its first day.
        HomeSteps.IsGiftDue = static () => PopupDailyEvent.HasGift(DailyClock.Today);
        HomeSteps.FirstCookie = FirstCookies.Show;
        HomeSteps.Collection = MNCollectEvent.GetCollectPoint;
        HomeSteps.FirstCollection = FirstCollection.Show;
        HomeNeeds.BuildRankings = MNRanking.Build;
        HomeNeeds.BuildCollection = MNCollectEvent.Build;
        PlayerDataManager.AddEvent(PlayerDataManager.EventType.AlbumChanged, AlbumReports.Send);
        // The lesson begins only if Open returns null.
        HomeSteps.Album = static () => JoinedPhotos.Open() ?? AlbumLesson.Begin();
        HomeNeeds.BuildAlbum = MNBts.Build;
        LeagueAtHome.Fill();
        HomeNeeds.LeftButtons.Add(static () => new DidavezArerurButton());
        HomeNeeds.RightButtons.Add(static () => new TalentShowButton());
    }
}
