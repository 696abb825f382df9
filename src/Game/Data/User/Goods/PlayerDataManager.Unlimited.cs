namespace Velmorra.Data;

/// <summary>Unlimited lives and pre-boosters, held as the Unix second at which they run out.</summary>
public static partial class PlayerDataManager
{
    const int FromPreBoosterToUnlimited = ItemType.PreBoosterHBombUnlimitedSec - ItemType.PreBoosterHBomb;

    /// <summary>
    /// When an item stops being unlimited, its end time is deleted within this many seconds. An older end time is
    /// kept, since the clock may be ahead.
    /// </summary>
    const int JustOver = 10;

    public static long RemainUnlimitedLifeSecond => GetSecondsLeft(ItemType.LifeUnlimitedSec);

    /// <summary>The unlimited kind of a pre-booster; None for any other item.</summary>
    public static ItemType GetUnlimitedType(ItemType itemType) =>
        itemType is >= ItemType.PreBoosterHBomb and <= ItemType.PreBoosterRainbow
            ? itemType + FromPreBoosterToUnlimited
            : ItemType.None;

    /// <summary>Seconds for which a pre-booster is unlimited.</summary>
    public static long GetUnlimitedItemRemainSec(ItemType itemType) =>
        GetUnlimitedType(itemType) is not ItemType.None and var unlimited ? GetSecondsLeft(unlimited) : 0;

    /// <summary>How many seconds the player has left of an unlimited kind, such as unlimited lives.</summary>
    public static long GetSecondsLeft(ItemType unlimited) => SecondsLeft(Slot(unlimited), Now);

    public static bool IsUnlimited(ItemType itemType) =>
        itemType is >= ItemType.LifeUnlimitedSec and <= ItemType.PreBoosterRainbowUnlimitedSec;

    /// <summary>
    /// For how many seconds an item is still unlimited at a given moment. If the start seems to lie in the future, the clock is
    /// or was wrong. The seconds then count from the moment at which this was first noticed.
    /// </summary>
    static long SecondsLeft(UserItemData_Real time, long at)
    {
        long began = at >= time.since ? time.since : time.seen == 0 ? at : time.seen;
        return Math.Max(0, time.item_value - time.since - Math.Max(0, at - began));
    }

    /// <summary>
    /// Adds seconds to the time for which an item is unlimited. The time starts at the latest moment that the clock has ever
    /// shown, even if the clock is behind now. Otherwise the seconds would be gone as soon as the clock is set right.
    /// </summary>
    static void AddTime(UserItemData_Real time, int seconds)
    {
        long all = SecondsLeft(time, Now) + seconds;
        time.since = Math.Max(Now, Record.latest_timestamp);
        time.seen = Now < time.since ? Now : 0;
        time.item_value = time.since + all;
    }

    /// <summary>
    /// Deletes the end times of items that have just stopped being unlimited. Called every second. An end time that is long past
    /// is kept, since the clock may be ahead.
    /// </summary>
    static void FollowUnlimitedTimes()
    {
        for (var kind = ItemType.LifeUnlimitedSec; IsUnlimited(kind); kind++)
        {
            var time = Slot(kind);
            bool isEarly = Now < time.since;
            if (isEarly ? time.seen != 0 && SecondsLeft(time, Now) == 0 : Now - time.item_value is >= 0 and < JustOver)
                time.item_value = time.since = 0;
            time.seen = !isEarly || time.since == 0 ? 0 : time.seen == 0 ? Now : time.seen;
        }
    }

    // Nothing in the game calls these yet.
    public static long RemainUnlimitedPreboosterHBomb => GetSecondsLeft(ItemType.PreBoosterHBombUnlimitedSec);
    public static long RemainUnlimitedSimpleBomb => GetSecondsLeft(ItemType.PreBoosterSimpleBombUnlimitedSec);
    public static long RemainUnlimitedPreboosterRainbow => GetSecondsLeft(ItemType.PreBoosterRainbowUnlimitedSec);
}
