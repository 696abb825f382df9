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

    public static void NextMonthSeasonPass() => Record.season_pass_step = Record.season_pass_key = 0;

    /// <summary>1 while nothing is earned this month, else 0.</summary>
    public static int GetSeasonStep() => SeasonPass == 0 && SeasonPassKey == 0 ? 1 : 0;

    /// <summary>Makes the current step's rewards claimable.</summary>
    public static void SetInitSeasonPass() => OfferStep(SeasonPass);

    /// <summary>Makes the first rewards claimable. Their month tells which month the list belongs to.</summary>
    public static void ResetSeasonPass() => OfferStep(0);

    public static void UpdateSeasonPassData(int seasonPassId, int isPass, int isReward)
    {
        var today = SpecNeeds.Calendar.PacificNow;
        if (FindStep(seasonPassId, isPass) is { } entry)
            (entry.year, entry.month, entry.is_reward) = (today.Year, today.Month, isReward);
        else
            Record.user_season_pass_reward_list.Add(new(seasonPassId, today.Year, today.Month, isPass, isReward));
        PlayEvent(EventType.SeasonPassChanged);
    }

    /// <summary>Both columns of a step.</summary>
    public static List<UserSeasonPassData> GetSeasonPassData(int idx) =>
        Record.user_season_pass_reward_list.FindAll(entry => entry.season_pass_id == idx);

    /// <summary>Rewards that wait to be claimed.</summary>
    public static int GetSeasonPassRewardCnt() => Record.user_season_pass_reward_list
        .Count(entry => entry.is_reward == 0 && IsOfThisMonth(entry) && (entry.is_season_pass == FreeColumn || IsSeasonPass));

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

    /// <summary>A clock that stands in the past has ended no month.</summary>
    static bool IsOfEarlierMonth(UserSeasonPassData entry)
    {
        var today = SpecNeeds.Calendar.PacificNow;
        return (entry.year, entry.month).CompareTo((today.Year, today.Month)) < 0;
    }

    static bool IsOfThisMonth(UserSeasonPassData entry)
    {
        var today = SpecNeeds.Calendar.PacificNow;
        return (entry.year, entry.month) == (today.Year, today.Month);
    }
}
