namespace Velmorra.Data;

/// <summary>The monthly pass: keys raise the step, each step has a free and a VIP reward.</summary>
public static partial class PlayerDataManager
{
    const int FreeColumn = 0;
    const int VipColumn = 1;

    /// <summary>The step shown before the latest gain.</summary>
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

    /// <summary>Makes the first rewards claimable. Their month tells which month the list belongs to.</summary>
    public static void ResetSeasonPass() => OfferStep(0);

    /// <summary>What is done while a clock stands before the track's month belongs to that month nevertheless.</summary>
    public static void UpdateSeasonPassData(int seasonPassId, int isPass, int isReward)
    {
        int month = isResetSeasonPass ? ThisMonth : Math.Max(ThisMonth, TrackMonth ?? 0);
        WriteStep(seasonPassId, isPass, isReward, month);
        PlayEvent(EventType.SeasonPassChanged);
    }

    /// <summary>Both columns of a step.</summary>
    public static List<UserSeasonPassData> GetSeasonPassData(int idx) =>
        Record.user_season_pass_reward_list.FindAll(entry => entry.season_pass_id == idx);

    /// <summary>Rewards that wait to be claimed. Those of a month that has ended are paid without that.</summary>
    public static int GetSeasonPassRewardCnt() => isResetSeasonPass ? 0 : Record.user_season_pass_reward_list
        .Count(static entry => entry.is_reward == 0 && (entry.is_season_pass == FreeColumn || IsSeasonPass));

    static void OfferStep(int step)
    {
        UpdateSeasonPassData(step, FreeColumn, 0);
        UpdateSeasonPassData(step, VipColumn, 0);
    }

    /// <summary>Asked every frame: it allocates nothing.</summary>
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
