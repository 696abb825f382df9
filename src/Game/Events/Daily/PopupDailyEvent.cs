using System.Globalization;
using Modules;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Sound;
using Velmorra.Framework;
using Velmorra.Net;
using Velmorra.Routine;
using Velmorra.Services;
using Velmorra.UI;

namespace Velmorra.Events;

/// <summary>
/// The calendar of gifts for coming back each day. Today's gift is stamped, and flies to its counter when the popup closes.
/// </summary>
public sealed partial class PopupDailyEvent : Popup
{
    const float ReviewAfter = 1, StampSeconds = 0.5f;

    readonly HeldRewards held = new();
    SpecAttendanceReward? attendanceData;
    List<SpecReward> rewards = [];
    float stamped;

    /// <summary>
    /// The day whose gift is shown: that of an earlier win, or the day on which the popup was opened, even past midnight.
    /// </summary>
    DateTime day;
    Action<List<SpecReward>>? closeCallback;

    /// <summary>Whether today has a gift left. After a missed day the count goes back to the first.</summary>
    public static bool IsRewardable() => IsRewardable(DailyClock.Today);

    /// <param name="day">See <see cref="DailyClock"/>.</param>
    public static bool IsRewardable(DateTime day)
    {
        if (!HasGift(day)) return false;
        if (DailyClock.DaysSinceGift(day) > 1) LocalUserDataManager.SetAttendanceDayCount(1);
        return true;
    }

    /// <summary>
    /// Whether a day has a gift left. Unlike <see cref="IsRewardable(DateTime)"/> this leaves the count of days as it is: an earlier day
    /// may have to go on with it.
    /// </summary>
    public static bool HasGift(DateTime day)
    {
        var row = SpecDataManager.Instance.GetCurrentAttendanceData();
        if (!ServerTime.IsValidServerTime() || row is not { is_active: not 0 } || PlayerDataManager.Level < row.min_level) return false;
        int gap = DailyClock.DaysSinceGift(day);
        return gap > 0 && row.GetRewards(gap > 1 ? 1 : LocalUserDataManager.GetAttendanceDayCount()) != null;
    }

    /// <summary>
    /// The first day with a win whose gift wasn't taken; null if there is none. Wins that are dated ahead, by a clock that was wrong, don't
    /// count yet.
    /// </summary>
    public static DateTime? FindDue()
    {
        var wins = Dues.Of<DayOfWin>().FindAll(static win => win.date <= SpecNeeds.Calendar.ServerNow);
        return wins.Select(static win => win.Day).Order().Select(static day => (DateTime?)day).FirstOrDefault(static day => IsRewardable(day!.Value));
    }

    /// <param name="closeCallback">Called with the gift once the popup has closed, if the player has taken it.</param>
    /// <param name="earlier">The earlier day whose gift is shown; null for today's.</param>
    public void Init(Action<List<SpecReward>> closeCallback, DateTime? earlier = null) => (this.closeCallback, day) = (closeCallback, earlier ?? day);

    public override void OnPopupOpen()
    {
        AppEventManager.OnPopupOpenCheck();
        rewards = [];
        day = DailyClock.Today;
        attendanceData = SpecDataManager.Instance.GetCurrentAttendanceData();
        int today = LocalUserDataManager.GetAttendanceDayCount();
        for (int i = 0; i < slots.Length; i++) slots[i].SetData(i + 1, today, attendanceData?.GetRewards(i + 1));
        txtDesc.Term = "Popup_Calendar_Desc";
        receiveBtn.Label.Term = "Popup_Calendar_Receive";
        useBackBlockClose = false;
    }

    public void OnClickReceive()
    {
        // There is nothing left to take. A tap closes the popup then, but not the second tap of a double tap, which has just taken the
        // gift. Or the gift was taken on another device, of which a login has told while the popup was open.
        if (!IsRewardable(day))
        {
            if (rewards.Count == 0 || Time.Now > stamped + StampSeconds) OnPopupClose();
            return;
        }
        Audio.Play("daily_reward_stamp_hit");
        stamped = Time.Now;
        attendanceData = SpecDataManager.Instance.GetCurrentAttendanceData();
        int count = LocalUserDataManager.GetAttendanceDayCount();
        Grant(count);
        if (slots.ElementAtOrDefault(count - 1) is { } slot)
        {
            slot.Stamp();
            paw.Press(slot);
            // After an earlier day's gift today's may still follow: at once, if the player has won a level today.
            bool isLast = !HasGift(DailyClock.Today);
            txtDesc.Term = isLast ? "Popup_Calendar_Tomorrow" : FindDue() == null ? "Lobby_GiftToday" : "Popup_Calendar_Desc";
            receiveBtn.Label.Term = isLast ? "Popup_Calendar_Bye" : "Popup_OK";
            useBackBlockClose = true;
            slots.ElementAtOrDefault(count)?.Beckon();
        }
        // A calendar of more days than this popup shows has no field to stamp.
        else OnPopupClose();
    }

    /// <summary>Gives the player the gift. It is saved together with the note that it was taken, before the server hears of that.</summary>
    void Grant(int count)
    {
        rewards = attendanceData!.GetRewards(count)!;
        int group = attendanceData.reward_extra!.Find(entry => entry.day == count)!.reward_group_id;
        var claim = new UserAttendanceData(attendanceData.id, count, group, GameUtils.ConvertToTimestamp(day));
        PlayerDataManager.Receive(claim, rewards, EarnedBy.Attendance, "RewardByCalendar", count.ToString(CultureInfo.InvariantCulture));
        PlayerDataManager.TakeAttendance(claim);
        held.Hold(rewards);
        PlayerDataManager.SaveUserData(uploadServer: true);
        AttendanceReports.Send();
    }

    public void OnFinishedStampingAnimation() => OnPopupClose();

    protected override void OnPopupClosed()
    {
        held.Release();
        if (rewards.Count > 0) closeCallback?.Invoke(rewards);
        ShowRatePopup();
    }

    /// <summary>Asks the player for a review of the game, a moment after the popup has closed.</summary>
    public static void ShowRatePopup() => RoutineUtils.CallWaitForSeconds(ReviewAfter, static () => AppReviewManager.AskOnce());

    protected override void OnDisable()
    {
        base.OnDisable();
        held.CatchUp();
    }
}
