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

/// <summary>The calendar of gifts for coming back each day. Today's is stamped, and flies home when the popup closes.</summary>
public sealed partial class PopupDailyEvent : Popup
{
    const float ReviewAfter = 1, StampSeconds = 0.5f;

    readonly HeldRewards held = new();
    SpecAttendanceReward? attendanceData;
    List<SpecReward> rewards = [];
    float stamped;

    /// <summary>Whose gift it shows: the day of an earlier win, or of the opening, also past midnight.</summary>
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

    /// <summary>The same, and the count stays as it is: an earlier day may have to go on with it.</summary>
    public static bool HasGift(DateTime day)
    {
        var row = SpecDataManager.Instance.GetCurrentAttendanceData();
        if (!ServerTime.IsValidServerTime() || row is not { is_active: not 0 } || PlayerDataManager.Level < row.min_level) return false;
        int gap = DailyClock.DaysSinceGift(day);
        return gap > 0 && row.GetRewards(gap > 1 ? 1 : LocalUserDataManager.GetAttendanceDayCount()) != null;
    }

    /// <summary>The first day with a win that still has its gift; null if there is none. Of a clock that was ahead, nothing counts yet.</summary>
    public static DateTime? FindDue()
    {
        var wins = Dues.Of<DayOfWin>().FindAll(static win => win.date <= SpecNeeds.Calendar.ServerNow);
        return wins.Select(static win => win.Day).Order().Select(static day => (DateTime?)day).FirstOrDefault(static day => IsRewardable(day!.Value));
    }

    /// <param name="closeCallback">Takes what was granted once the popup has closed.</param>
    /// <param name="earlier">The day whose gift is late.</param>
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
        // Today's is taken, and a second tap of the same hand doesn't mean to leave. Or it lies open until a login tells of a gift
        // taken elsewhere.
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
            // Today's may still follow, at once if a level was won.
            bool isLast = !HasGift(DailyClock.Today);
            txtDesc.Term = isLast ? "Popup_Calendar_Tomorrow" : FindDue() == null ? "Lobby_GiftToday" : "Popup_Calendar_Desc";
            receiveBtn.Label.Term = isLast ? "Popup_Calendar_Bye" : "Popup_OK";
            useBackBlockClose = true;
            slots.ElementAtOrDefault(count)?.Beckon();
        }
        // A longer calendar has days without a place here.
        else OnPopupClose();
    }

    /// <summary>The gift and the claim reach the disk together, before anybody else hears of them.</summary>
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

    /// <summary>Goes on after the popup.</summary>
    public static void ShowRatePopup() => RoutineUtils.CallWaitForSeconds(ReviewAfter, static () => AppReviewManager.AskOnce());

    protected override void OnDisable()
    {
        base.OnDisable();
        held.CatchUp();
    }
}
