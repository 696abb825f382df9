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

    /// <summary>The day whose gift is shown. It doesn't change at midnight while the popup is open.</summary>
    DateTime day;
    Action<List<SpecReward>>? closeCallback;

    /// <summary>
    /// Whether today's gift can still be taken. If the player has missed a day, this also sets the calendar back to its first day.
    /// </summary>
    public static bool IsRewardable() => IsRewardable(DailyClock.Today);

    /// <param name="day">The midnight at which the day begins, see <see cref="DailyClock"/>.</param>
    public static bool IsRewardable(DateTime day)
    {
        if (!HasGift(day)) return false;
        if (DailyClock.DaysSinceGift(day) > 1) LocalUserDataManager.SetAttendanceDayCount(1);
        return true;
    }

    /// <summary>
    /// Whether a day's gift can still be taken. Unlike <see cref="IsRewardable(DateTime)"/>, this never sets the calendar back to its first
    /// day.
    /// </summary>
    public static bool HasGift(DateTime day)
    {
        var row = SpecDataManager.Instance.GetCurrentAttendanceData();
        if (!ServerTime.IsValidServerTime() || row is not { is_active: not 0 } || PlayerDataManager.Level < row.min_level) return false;
        int gap = DailyClock.DaysSinceGift(day);
        return gap > 0 && row.GetRewards(gap > 1 ? 1 : LocalUserDataManager.GetAttendanceDayCount()) != null;
    }

    /// <summary>
    /// The earliest day on which the player won a level and can still take the gift. Null if there is none. Skips wins with a future date,
    /// which come from a wrong clock.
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
        // The gift was taken before: by the previous tap, or on another device. This tap closes the popup, unless it is the second half of a
        // double tap.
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
            // After the gift of an earlier day, today's may follow. If the player has won a level today it can be taken at once, otherwise
            // after the next win.
            bool isLast = !HasGift(DailyClock.Today);
            txtDesc.Term = isLast ? "Popup_Calendar_Tomorrow" : FindDue() == null ? "Lobby_GiftToday" : "Popup_Calendar_Desc";
            receiveBtn.Label.Term = isLast ? "Popup_Calendar_Bye" : "Popup_OK";
            useBackBlockClose = true;
            slots.ElementAtOrDefault(count)?.Beckon();
        }
        // The calendar may have more days than this popup has fields. Then there is nothing to stamp.
        else OnPopupClose();
    }

    /// <summary>
    /// Gives the player the gift. The gift and the note that it was taken are saved together, before they are reported to the server.
    /// </summary>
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

    /// <summary>Asks the player for a review of the game, a moment after the popup has closed. Each player is asked only once.</summary>
    public static void ShowRatePopup() => RoutineUtils.CallWaitForSeconds(ReviewAfter, static () => AppReviewManager.AskOnce());

    protected override void OnDisable()
    {
        base.OnDisable();
        held.CatchUp();
    }
}
