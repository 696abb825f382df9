/*
 * Works out when each kind of reminder is due and which texts it shows. OnBackground calls the
 * parameterless methods in turn; they build a moment in device time with At or Local and pass it
 * to Register, or to RegisterByDay, which drops hours before 8:00 and from 21:00. Moments that
 * have passed are dropped later by RegisterLocalNotification.
 */
using System.Globalization;
using Velmorra.Data;

namespace NotificationWrapper;

/// <summary>What the player is reminded of, and when. Times are the device's.</summary>
public sealed partial class NotificationRegisterer
{
    const int RegularSlots = 14, Noon = 12, Evening = 18;

    void RegisterHeartFullCharged()
    {
        if (PlayerDataManager.userData is not { } player) return;
        // The running life needs only its remaining seconds, the others a full interval each. With
        // 2 of 5 lives, 600 seconds left and an interval of 1800, that is 600 + 1800 * 2 = 4200.
        long seconds = PlayerDataManager.RemainLifeRecoverSecond
            + OptionDataManager.LifeRecoverTime * (PlayerDataManager.SeasonPassMoreLife() - player.life - 1);
        RegisterByDay(Now.AddSeconds(seconds), NotificationId.HeartFullCharged);
    }

    /// <summary>Plans a reminder for each noon and evening of the next seven days.</summary>
    void RegisterRegularPush()
    {
        var (today, slot) = (Now.Date, Now);
        for (int i = 0; i < RegularSlots; i++)
        {
            // Steps to the next noon or evening strictly after the slot: from Monday 13:00 to
            // Monday 18:00, then to Tuesday 12:00.
            slot = slot.Hour is >= Noon and < Evening ? At(slot.Date, Evening) : At(slot.Hour >= Evening ? slot.Date.AddDays(1) : slot.Date, Noon);
            bool isWeekend = slot.DayOfWeek is DayOfWeek.Saturday or DayOfWeek.Sunday;
            // Adding 1 relies on each evening kind following its noon kind in the enum.
            var kind = (isWeekend ? NotificationId.RegularWeekendPush1 : NotificationId.RegularWeekdayPush1) + (slot.Hour == Noon ? 0 : 1);
            // Kind and day offset share one number: kind 12 two days ahead gives 122.
            Register(slot, "", $"Push_Local_type{(int)kind}_Description", (int)kind * 10 + (slot.Date - today).Days);
        }
    }

    void RegisterLuxuryLeague()
    {
        if (SpecDataManager.Instance.GetCurrentLeagueSpec() is not { } league) return;
        // Counted from the start in device time, so a start at 9:00 gives 5:30 the next morning,
        // which RegisterByDay drops.
        RegisterByDay(Local(ToSeconds(league.start_datetime)).AddHours(20.5), NotificationId.LuxuryLeague1);
        RegisterByDay(Local(ToSeconds(league.end_datetime)).AddHours(-4), NotificationId.LuxuryLeague2);
    }

    void RegisterTalentShow()
    {
        if (PlayerDataManager.talentEventData is not { } show) return;
        if (show.start_timestamp > 0) RegisterByDay(Local(show.start_timestamp).AddHours(20.5), NotificationId.TalentShow1);
        if (show.end_timestamp > 0) RegisterByDay(Local(show.end_timestamp).AddHours(-1), NotificationId.TalentShow2);
    }

    /// <summary>
    /// Plans reminders of the monthly pass, whose month ends at midnight in US Pacific time. The daily reminder treats that
    /// midnight as local time, and those of the last days treat it as UTC.
    /// </summary>
    void RegisterSeasonPass()
    {
        var pacific = SpecNeeds.Calendar.PacificNow;
        var monthEnd = new DateTime(pacific.Year, pacific.Month, 1).AddMonths(1);
        var daily = At(Now.Hour >= 20 ? Now.Date.AddDays(1) : Now.Date, 19);
        if (daily.DateTime < monthEnd) Register(daily, "Push_Local_type50_Title", "Push_Local_type51_Description", (int)NotificationId.SeasonPass1);
        var lastDay = Local(ToSeconds(monthEnd)).Date;
        for (int days = 1; days <= 3; days++)
            Register(
                At(lastDay.AddDays(-days), 19.5), "Push_Local_type50_Title", "Push_Local_type52_Description",
                (int)NotificationId.SeasonPass2 * 10 + days, days.ToString(CultureInfo.InvariantCulture));
    }

    void RegisterCollectEvent()
    {
        if (SpecDataManager.Instance.specData.collection_event is not [var first, var second, ..]) return;
        var pacific = SpecNeeds.Calendar.PacificNow;
        int weekday = SpecDataManager.WeekDay(pacific);
        bool isFirst = weekday >= first.start_weekday && weekday < first.end_weekday;
        // This is midnight at the beginning of the end weekday, so on that day itself 20:59 is
        // already too late.
        var endDay = pacific.Date.AddDays((isFirst ? first : second).end_weekday - weekday);
        var tonight = At(Now.Date, 20 + 59 / 60.0);
        var kind = isFirst ? NotificationId.CollectEvent1 : NotificationId.CollectEvent2;
        if (tonight.DateTime <= endDay) Register(tonight, $"Push_Local_type{(int)kind}_Title", $"Push_Local_type{(int)kind}_Description", (int)kind);
    }

    /// <summary>
    /// Rounding to minutes removes the fraction's error: 20 + 59 / 60.0 becomes exactly 1259
    /// minutes. The day must be a midnight.
    /// </summary>
    static DateTimeOffset At(DateTime day, double hours) => PlayerNeeds.OnDevice(day.AddMinutes(Math.Round(hours * 60)));

    static DateTimeOffset Local(long seconds) => TimeZoneInfo.ConvertTime(DateTimeOffset.FromUnixTimeSeconds(seconds), PlayerNeeds.Clock.LocalTimeZone);

    /// <summary>
    /// Clearing the kind keeps the constructor from throwing for a local date whose offset isn't
    /// zero.
    /// </summary>
    static long ToSeconds(DateTime utc) => new DateTimeOffset(DateTime.SpecifyKind(utc, DateTimeKind.Unspecified), TimeSpan.Zero).ToUnixTimeSeconds();
}
