namespace Velmorra.Data;

/// <summary>The monthly pass: keys raise the step, each step has a free and a VIP reward.</summary>
public static partial class PlayerDataManager
{
    const int FreeColumn = 0;
    const int VipColumn = 1;

    /// <summary>
    /// The step of the pass that the player has last seen in the lobby. After new steps, the lobby shows
    /// the progress from this step on.
    /// </summary>
    public static int currentSeasonLevel;
    public static bool isBuySeasonPass;

    public static int SeasonPass => Record.season_pass_step;
    public static int SeasonPassKey => Record.season_pass_key;
    public static bool IsSeasonPass => Record.is_season_pass == 1;

    public static void SetSeasonPass(int inOn)
    {
        Record.is_season_pass = inOn;
        PlayEvent(EventType.SeasonPassChanged);
    }

    public static void GainSeasonPassKey(int key) => Record.season_pass_key += key;

    public static void GainSeasonPass(int lv, bool isReset)
    {
        Record.season_pass_step += lv;
        SetInitSeasonPass();
    }

    /// <summary>1 while nothing is earned this month, else 0.</summary>
    public static int GetSeasonStep() => SeasonPass == 0 && SeasonPassKey == 0 ? 1 : 0;

    /// <summary>Makes the current step's rewards claimable.</summary>
    public static void SetInitSeasonPass() => OfferStep(SeasonPass);

    /// <summary>Makes the first rewards claimable, and stores the month of the pass in them. Doesn't reset the step or the keys.</summary>
    public static void ResetSeasonPass() => OfferStep(0);

    /// <summary>
    /// Makes a reward of a step claimable, or marks it as claimed. The entry gets the month of the pass, even if
    /// the clock shows an earlier month.
    /// </summary>
    public static void UpdateSeasonPassData(int seasonPassId, int isPass, int isReward)
    {
        int month = isResetSeasonPass ? ThisMonth : Math.Max(ThisMonth, TrackMonth ?? 0);
        WriteStep(seasonPassId, isPass, isReward, month);
        PlayEvent(EventType.SeasonPassChanged);
    }

    /// <summary>The entries of a step: one for its free reward, one for its VIP reward.</summary>
    public static List<UserSeasonPassData> GetSeasonPassData(int idx) =>
        Record.user_season_pass_reward_list.FindAll(entry => entry.season_pass_id == idx);

    /// <summary>
    /// How many rewards the player can claim. Rewards of a month that has ended don't count: the game pays them automatically.
    /// </summary>
    public static int GetSeasonPassRewardCnt() => isResetSeasonPass ? 0 : Record.user_season_pass_reward_list
        .Count(static entry => entry.is_reward == 0 && (entry.is_season_pass == FreeColumn || IsSeasonPass));

    static void OfferStep(int step)
    {
        UpdateSeasonPassData(step, FreeColumn, 0);
        UpdateSeasonPassData(step, VipColumn, 0);
    }

    /// <summary>
    /// The entry of a step in one column; null if the player hasn't reached it. Asked every frame, so it allocates nothing.
    /// </summary>
    static UserSeasonPassData? FindStep(int step, int column)
    {
        foreach (var entry in Record.user_season_pass_reward_list)
            if (entry.season_pass_id == step && entry.is_season_pass == column) return entry;
        return null;
    }

    static void WriteStep(int step, int column, int isReward, int month)
    {
        if (FindStep(step, column) is not { } entry)
            Record.user_season_pass_reward_list.Add(entry = new() { season_pass_id = step, is_season_pass = column });
        (entry.year, entry.month, entry.is_reward) = (month / Months, month % Months + 1, isReward);
    }

    // Nothing in the game calls these yet.
    public static void SetResetSessonPass(int count) => Record.season_pass_step = count;
    public static void SetResetSessonPassKey(int count) => Record.season_pass_key = count;
    public static void NextMonthSeasonPass() => Record.season_pass_step = Record.season_pass_key = 0;
}
