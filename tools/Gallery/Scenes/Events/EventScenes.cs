using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Events;
using Velmorra.Framework;
using Velmorra.Level;
using Velmorra.Lobby;
using Velmorra.Net;

namespace Velmorra.Gallery;

/// <summary>Gifts for coming back, and the events of the week.</summary>
static class EventScenes
{
    public static readonly GalleryScene[] Scenes =
    [
        .. new[] { 1, 4, 7 }.Select(static day => new GalleryScene($"events/daily {day}", () => At(() => ShowCalendar(day))) { After = 2 }),
        .. new[] { 3, 7 }.Select(static day => new GalleryScene($"events/daily stamp {day}",
            () => At(() => ShowCalendar(day), static () => Calendar.OnClickReceive())) { After = 2.6f }),
        new("events/daily late", static () => At(static () => ShowCalendar(4, daysAgo: 1), static () => Calendar.OnClickReceive())) { After = 2.6f },
        .. new[] { 921, 922, 923 }.Select(static group => new GalleryScene($"events/comeback {group}", () => At(() => WelcomeBack(group))) { After = 2.5f }),
        .. new[] { 0, 16, 32, 45 }.Select(static cookies => new GalleryScene($"events/cookies {cookies}", () => Baking(cookies, 0, true)) { After = 2.2f }),
        new("events/cookies claimed", () => Baking(32, 0b11, true)) { After = 2.2f },
        new("events/cookies over", () => Baking(32, 0b01, true, isOver: true)) { After = 2.2f },
        new("events/cookies inside", () => Baking(45, 0, true, static () => Cookies.ShowRewards(2))) { After = 3.4f },
        new("events/cookies open all", () => Baking(45, 0, true, static () => Cookies.OnConfirmClick())) { After = 3.8f },
        .. new[] { 0, 16, 32, 45 }.Select(static cookies => new GalleryScene($"events/jar {cookies}",
            () => Baking(cookies, cookies == 16 ? 1 : 0, false)) { After = 1.5f }),
        new("events/jar fills", BringHome) { After = 2.7f },
        new("events/jar over", () => Baking(32, 0b01, false, isOver: true)) { After = 1.5f },
        .. new[] { 1, 2, 3, 4 }.Select(static room => new GalleryScene($"events/all at home {room}", () => AllAtHome(room)) { After = 2.5f }),
    ];

    static PopupPobbleCookieEvent Cookies => (PopupPobbleCookieEvent)PopupManager.Instance.GetCurrentPopup()!;

    /// <summary>The player comes home from a very hard level, and the cookies won there fly into their jar.</summary>
    static SceneObject BringHome()
    {
        FrozenClock.Stop(3);
        FirstCookies.AreKnown = true;
        var root = At();
        CorvaltonIngameManager.gameEndInfo.eventCoinCount[GameEndInfo.EventType.DidavezArerur] = 3;
        CorvaltonIngameManager.gameEndInfo.isBooked = UIManagerLobby.isGetStar = true;
        return root;
    }

    /// <summary>The cookie event with this many cookies, on a Wednesday or after its end.</summary>
    /// <param name="claimed">The rewards that the player has taken already, one bit for each.</param>
    /// <param name="isOpen">Whether the event's popup is open, or only its jar in the lobby is seen.</param>
    static SceneObject Baking(int cookies, int claimed, bool isOpen, Action? then = null, bool isOver = false)
    {
        var clock = FrozenClock.Stop(3);
        return At(Prepare, isOpen ? static () => PopupManager.Instance.Open(E_Popup.PopupPobbleCookie) : static () => { }, then ?? (static () => { }));

        void Prepare()
        {
            FirstCookies.AreKnown = true;
            var record = PlayerDataManager.GetRunningPobbleCookieData()!;
            PlayerDataManager.UpdatePobbleCookieData(cookies, record);
            record.status = claimed;
            if (isOver) clock.Now = clock.Now.AddDays(3);
            DidavezArerurButton.PobbleCookieInit();
        }
    }

    /// <summary>The lobby on a Wednesday, when all events run, with a room of the story that is finished.</summary>
    static SceneObject AllAtHome(int room)
    {
        FrozenClock.Stop(3);
        ReachabilityChecker.Server = new TaskCompletionSource<Uri?>().Task;
        FirstCookies.AreKnown = PlayerDataManager.IsSeasonPassIntroduced = true;
        return StoryScenes.At(built: room == 1 ? 6 : room == 2 ? 8 : 9, stars: 3, static () =>
        {
            PlayerDataManager.OpenedOutGameEventList.Add(PlayerEvent.EventType.TalentShow);
            TalentShowButton.TalentShowInit();
        }, room, level: 45);
    }

    static void WelcomeBack(int rewardGroup) => ((PopupComebackReward)PopupManager.Instance.Open(E_Popup.PopupComebackReward))
        .Init(null, null, null, SpecDataManager.Instance.GetRewardDataList(rewardGroup), "Popup_Comeback_Title");

    static PopupDailyEvent Calendar => (PopupDailyEvent)PopupManager.Instance.GetCurrentPopup()!;

    /// <param name="day">The day of the calendar whose gift is to be taken.</param>
    /// <param name="daysAgo">How many days ago that gift was earned, or 0 for today.</param>
    static void ShowCalendar(int day, int daysAgo = 0)
    {
        ServerTime.SetServerTime((int)PlayerDataManager.DateTimeToTimeStamp(DateTime.UtcNow), "UTC");
        LocalUserDataManager.SetAttendanceDayCount(day);
        LocalUserDataManager.SetLastAttendanceDateTime(Midnight(daysAgo + 1));
        ((PopupDailyEvent)PopupManager.Instance.Open(E_Popup.PopupDailyEvent))
            .Init(UIManagerLobby.Instance.CreateRewardItem, daysAgo == 0 ? null : Midnight(daysAgo));

        // The calendar counts the days of this machine's time zone.
        static DateTime Midnight(int daysAgo) => DateTime.Today.AddDays(-daysAgo).ToUniversalTime();
    }

    /// <summary>Runs the steps in the lobby, a second apart.</summary>
    public static SceneObject At(params Action[] steps)
    {
        var root = LobbyScenes.Home(new UserData { gid = 45, coin = 1250, star = 3, life = 5, episode_id = 1 });
        root.Components.Add(new Acting(steps));
        return root;
    }
}
