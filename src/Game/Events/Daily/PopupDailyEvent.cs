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

    /// <summary>Some time on the day whose gift it shows: that of an earlier win, or of the opening, also past midnight.</summary>
    DateTime moment;
    Action<List<SpecReward>>? closeCallback;

    /// <summary>Whether today has a gift left. After a missed day the count goes back to the first.</summary>
    public static bool IsRewardable() => IsRewardable(SpecNeeds.Calendar.ServerNow);

    /// <param name="moment">On another day.</param>
    public static bool IsRewardable(DateTime moment)
    {
        if (!ServerTime.IsValidServerTime() || SpecDataManager.Instance.GetCurrentAttendanceData() is not { is_active: not 0 } row || PlayerDataManager.Level < row.min_level) return false;
        int gap = DailyClock.DaysSinceGift(moment);
        if (gap <= 0) return false;
        if (gap > 1) LocalUserDataManager.SetAttendanceDayCount(1);
        return row.GetRewards(LocalUserDataManager.GetAttendanceDayCount()) != null;
    }

    /// <param name="closeCallback">Takes what was granted once the popup has closed.</param>
    /// <param name="earlier">On the day whose gift is late.</param>
    public void Init(Action<List<SpecReward>> closeCallback, DateTime? earlier = null) => (this.closeCallback, moment) = (closeCallback, earlier ?? moment);

    public override void OnPopupOpen()
    {
        AppEventManager.OnPopupOpenCheck();
        rewards = [];
        moment = SpecNeeds.Calendar.ServerNow;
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
        if (!IsRewardable(moment))
        {
            if (rewards.Count == 0 || Time.Now > stamped + StampSeconds) OnPopupClose();
            return;
        }
        Audio.Play("daily_reward_stamp_hit");
        stamped = Time.Now;
        attendanceData = SpecDataManager.Instance.GetCurrentAttendanceData();
        int day = LocalUserDataManager.GetAttendanceDayCount();
        Grant(day);
        if (slots.ElementAtOrDefault(day - 1) is { } slot)
        {
            slot.Stamp();
            paw.Press(slot);
            bool isToday = DailyClock.IsToday(moment);
            txtDesc.Term = isToday ? "Popup_Calendar_Tomorrow" : "Lobby_GiftToday";
            receiveBtn.Label.Term = isToday ? "Popup_Calendar_Bye" : "Popup_OK";
            useBackBlockClose = true;
            slots.ElementAtOrDefault(day)?.Beckon();
        }
        // A longer calendar has days without a place here.
        else OnPopupClose();
    }

    /// <summary>The gift and the claim reach the disk together, before anybody else hears of them.</summary>
    void Grant(int day)
    {
        rewards = attendanceData!.GetRewards(day)!;
        int group = attendanceData.reward_extra!.Find(entry => entry.day == day)!.reward_group_id;
        var claim = new UserAttendanceData(attendanceData.id, day, group, GameUtils.ConvertToTimestamp(DailyClock.Midnight(moment)));
        PlayerDataManager.Receive(claim, rewards, EarnedBy.Attendance, "RewardByCalendar", day.ToString(CultureInfo.InvariantCulture));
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
