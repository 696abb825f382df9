namespace Velmorra.Data;

/// <summary>
/// Levels and the winning streak. Starting a level ends the streak, and winning the level brings it back, one win longer. So a
/// player who leaves a level in any other way has lost the streak.
/// </summary>
public static partial class PlayerDataManager
{
    static bool? startedInLeague;

    public static void SetLevel(int level)
    {
        Record.gid = level;
        PlayEvent(EventType.LevelChanged);
    }

    public static void SetLeagueLevel(int level)
    {
        Record.league_gid = level;
        PlayEvent(EventType.LevelChanged);
    }

    /// <summary>
    /// Moves the player on to the next level. If the level was started in a league, it counts there, even
    /// if the league has ended since.
    /// </summary>
    public static void LevelClear(int currentLevel)
    {
        Record.try_count = 0;
        Record.success_count++;
        if (startedInLeague ?? IsLeagueEnter()) SetLeagueLevel(Math.Max(LeagueLevel, currentLevel + 1));
        else SetLevel(Math.Max(Level, currentLevel + 1));
    }

    /// <summary>
    /// Adds a won level to the record, with a star for a main level, but only once. If the program ends before this, the next login
    /// adds them: the win is already in <see cref="Dues"/>.
    /// </summary>
    public static void BookClear(GameEndInfo won)
    {
        if (won.isBooked) return;
        ClearNeedLifeReduceOnStart();
        SetSuccessCount(won.streak);
        startedInLeague = won.isLeague;
        LevelClear(won.IsOnTheWayOf(Record) ? won.level : 0);
        if (!won.isLeague) GainStar(1, EarnedBy.LevelClear);
        won.isBooked = true;
        Dues.Keep(won);
    }

    /// <summary>
    /// Notes that a level has started. If the program ends before the level does, the next start takes a life and tells the
    /// player if a streak was lost.
    /// </summary>
    public static void SetNeedLifeReduceOnStart()
    {
        startedInLeague = IsLeagueEnter();
        Record.gifts_at_stake = GetPobbleGiftStep();
        Record.need_life_reduce_on_start = true;
        // If the program crashes during the level, the life counts as lost at this moment.
        StampTime();
    }

    public static void ClearNeedLifeReduceOnStart() => Record.need_life_reduce_on_start = false;

    public static void IncreaseTryCount() => SetTryCount(LevelTryCount + 1);

    public static void SetTryCount(int count)
    {
        Record.try_count = count;
        if (count >= 1) ClearSuccessCount();
    }

    public static void SetSuccessCount(int count)
    {
        Record.success_count = count;
        if (count >= 1) Record.try_count = 0;
    }

    public static void ClearSuccessCount() => Record.success_count = 0;

    /// <summary>1 once the player has continued a lost level for free. This is possible only once, not once in each level.</summary>
    public static int GetContinueData() => Record.is_continue;

    public static void SaveContinueData() => Record.is_continue = 1;

    public static void SaveFtue_Skip() => Record.is_ftue_skip = is_ftue_skip = 1;

    /// <summary>
    /// The step of the gifts that the winning streak brings, from 0 for none to 3. Step 1 puts two special pieces on the board, and
    /// each further step one more.
    /// </summary>
    public static int GetPobbleGiftStep() => GetPobbleGiftStep(Level, LevelSuccessCount);

    public static int GetPobbleGiftStep(int level, int streak) => Math.Clamp(Math.Min(level - OptionDataManager.PobbleGiftStartLevel + 1, streak), 0, 3);
}
