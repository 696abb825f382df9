namespace Velmorra.Data;

/// <summary>Lives. While some are missing, one comes back after each refill period.</summary>
public static partial class PlayerDataManager
{
    const int DefaultRecoverTime = 1800;

    /// <summary>Lives that the VIP pass adds to the cap.</summary>
    public const int seasonPassMoreLife = 3;

    static int RecoverTime => OptionDataManager.LifeRecoverTime is > 0 and var seconds ? seconds : DefaultRecoverTime;

    /// <summary>How many lives the refill fills up to.</summary>
    public static int SeasonPassMoreLife() => OptionDataManager.LifeMaxCount + (IsSeasonPass ? seasonPassMoreLife : 0);

    /// <summary>Seconds since the running refill period began.</summary>
    public static long WaitRecoverLifeSecond => Now - Record.life_expire_timestamp;

    /// <summary>Seconds to the next life. Only valid while lives are missing.</summary>
    public static long RemainLifeRecoverSecond => Math.Max(0, RecoverTime - WaitRecoverLifeSecond);

    public static bool CanPlayLevel() => Life > 0 || RemainUnlimitedLifeSecond > 0;

    /// <summary>Adds lives, but none above the cap unless <paramref name="canOver"/> is set.</summary>
    public static void GainLife(int count, bool canOver, EarnedBy earnedBy, string atName, string atDetailName)
    {
        if (!canOver) count = Math.Min(count, Math.Max(0, SeasonPassMoreLife() - Life));
        Record.life += count;
        if (count > 0) PlayerNeeds.Reports.LifeEarned(count, earnedBy, atName, atDetailName);
        PlayEvent(EventType.LifeChanged);
    }

    /// <summary>
    /// Takes lives after a loss. The timestamp is the time of the loss in Unix seconds, or -1 for now. Takes
    /// none if lives were unlimited then.
    /// </summary>
    public static void ConsumeLife(int count, ConsumeBy consumeBy, long timestamp, string at, string atDetail)
    {
        long time = timestamp == -1 ? Now : timestamp;
        if (SecondsLeft(Slot(ItemType.LifeUnlimitedSec), time) > 0) return;
        ChangeLife(Math.Max(0, Life - count), time);
        PlayerNeeds.Reports.LifeConsumed(count, consumeBy, at, atDetail);
        PlayEvent(EventType.LifeChanged);
    }

    public static void SetLife(int count)
    {
        ChangeLife(count, Now);
        PlayEvent(EventType.LifeChanged);
    }

    /// <summary>Adds a life for each refill period that has passed while some are missing. Runs every second.</summary>
    public static void LifeTimeTick()
    {
        int missing = SeasonPassMoreLife() - Life;
        if (missing <= 0) return;
        // If the refill period seems to begin in the future, the clock was ahead. The period then starts now.
        Record.life_expire_timestamp = Math.Min(Record.life_expire_timestamp, Now);
        long periods = WaitRecoverLifeSecond / RecoverTime;
        if (periods <= 0) return;
        int gained = (int)Math.Min(missing, periods);
        Record.life += gained;
        if (gained < missing) Record.life_expire_timestamp += gained * RecoverTime;
        PlayerNeeds.Reports.LifeEarned(gained, EarnedBy.LifeTime, "LifeTime", "LifeTime");
        PlayEvent(EventType.LifeChanged);
    }

    /// <summary>
    /// Sets the number of lives. A refill period begins when the number falls below the cap, unless a period is running already.
    /// </summary>
    static void ChangeLife(int life, long at)
    {
        int cap = SeasonPassMoreLife();
        if (Life >= cap && life < cap) Record.life_expire_timestamp = at;
        Record.life = life;
    }
}
