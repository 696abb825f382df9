/*
 * Opens the popups for daily attendance and for coming back, over a lobby built for a sample user.
 * Each scene passes At one or more steps, which its coroutine runs one after another once the
 * lobby is there. The calendar scenes first set the clock and the attendance data that the popup
 * goes by.
 */
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Events;
using Velmorra.Framework;
using Velmorra.Lobby;
using Velmorra.Net;

namespace Velmorra.Gallery;

/// <summary>Gifts for coming back, and the events of the week.</summary>
static class EventScenes
{
    public static readonly GalleryScene[] Scenes =
    [
        .. new[] { 1, 4, 7 }.Select(static day => new GalleryScene($"events/daily {day}", () => At(() => ShowCalendar(day))) { After = 2 }),
        .. new[] { 3, 7 }.Select(static day => new GalleryScene($"events/daily stamp {day}", () => At(() => ShowCalendar(day), static () => Calendar.OnClickReceive())) { After = 2.6f }),
        .. new[] { 921, 922, 923 }.Select(static group => new GalleryScene($"events/comeback {group}", () => At(() => WelcomeBack(group))) { After = 2.5f }),
    ];

    static void WelcomeBack(int rewardGroup) => ((PopupComebackReward)PopupManager.Instance.Open(E_Popup.PopupComebackReward))
        .Init(null, null, null, SpecDataManager.Instance.GetRewardDataList(rewardGroup), EarnedBy.Test);

    /// <summary>
    /// Holds only while the calendar is the current popup, so it is used in a step after
    /// ShowCalendar.
    /// </summary>
    static PopupDailyEvent Calendar => (PopupDailyEvent)PopupManager.Instance.GetCurrentPopup()!;

    static void ShowCalendar(int day)
    {
        // The clock is set to now and the last visit to yesterday, before the popup opens, so
        // today's gift is still to be collected.
        var now = DateTime.UtcNow;
        ServerTime.SetServerTime((int)PlayerDataManager.DateTimeToTimeStamp(now), "UTC");
        LocalUserDataManager.SetAttendanceDayCount(day);
        LocalUserDataManager.SetLastAttendanceDateTime(now.Date.AddDays(-1));
        ((PopupDailyEvent)PopupManager.Instance.Open(E_Popup.PopupDailyEvent)).Init(UIManagerLobby.Instance.CreateRewardItem);
    }

    /// <summary>In the lobby, a second apart.</summary>
    static SceneObject At(params Action[] steps)
    {
        var root = LobbyScenes.Home(new UserData { gid = 31, coin = 1250, star = 3, life = 5, episode_id = 1 });
        root.Components.Add(new Acting(_ => Take()));
        return root;

        IEnumerator<Wait> Take()
        {
            // The wait comes before each step, so the popup opens at second 1 and the stamp
            // follows at second 2.
            foreach (var step in steps)
            {
                yield return Wait.Seconds(1);
                step();
            }
        }
    }
}
