namespace NotificationWrapper;

/// <summary>The kinds of reminders. Their numbers also stand in the names of the reminders' texts, and in reports.</summary>
public enum NotificationId
{
    HeartFullCharged = 2,
    RegularWeekdayPush1 = 11, RegularWeekdayPush2, RegularWeekendPush1, RegularWeekendPush2,
    LuxuryLeague1 = 31, LuxuryLeague2,
    TalentShow1 = 41, TalentShow2,
    SeasonPass1 = 51, SeasonPass2,
    CollectEvent1 = 61, CollectEvent2,
}
