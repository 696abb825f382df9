using Velmorra.Data;
using Velmorra.Services;

namespace Velmorra.UI;

/// <summary>The keys that levels pay, and the steps of the monthly pass that they reach.</summary>
public static class SeasonPassKeys
{
    const int SurplusKeys = 10, SurplusCoins = 100;

    /// <summary>The whole ladder. The first row is where every month starts.</summary>
    public static List<SpecSeasonPassReward> Steps => SpecDataManager.Instance.specData.season_pass ?? [];

    /// <summary>All that the whole ladder asks for.</summary>
    public static int AllKeys => Steps.Sum(step => step.goal_value);

    /// <summary>Towards the next step; after the last one, towards the next coins.</summary>
    public static int Remaining => IsComplete ? Math.Max(0, PlayerDataManager.SeasonPassKey - AllKeys) % SurplusKeys : Count().Left;

    /// <summary>The last step is reached: further keys are worth coins.</summary>
    public static bool IsComplete => PlayerDataManager.SeasonPass >= Steps.Count - 1;

    /// <summary>The keys that lead on from a step; from the last one, to the next coins.</summary>
    public static int GoalAfter(int step) => Steps.ElementAtOrDefault(step + 1)?.goal_value ?? OptionDataManager.MaxSeasonKey;

    /// <summary>How many steps the keys reach beyond the present one, and what is left of them. The track may have been shorter when that was reached.</summary>
    public static (int Reached, int Left) Count()
    {
        int left = PlayerDataManager.SeasonPassKey, reached = 0;
        for (int i = 0; i < Steps.Count; i++)
        {
            if (i > PlayerDataManager.SeasonPass && left < Steps[i].goal_value) break;
            left -= Steps[i].goal_value;
            if (i > PlayerDataManager.SeasonPass) reached++;
        }
        return (reached, Math.Max(0, left));
    }

    /// <summary>Adds keys and climbs the steps that they reach; returns how many.</summary>
    public static int Gain(int keys)
    {
        PlayerDataManager.currentSeasonLevel = PlayerDataManager.SeasonPass;
        PlayerDataManager.GainSeasonPassKey(keys);
        int reached = Count().Reached;
        for (int i = 0; i < reached && PlayerDataManager.SeasonPass <= Steps.Count - 1; i++)
        {
            PlayerDataManager.GainSeasonPass(1, isReset: true);
            AppEventManager.SendAppEventSeasonPassLevelUp("vip_pass", Math.Round(MNTimer.GetSeasonPassTime()), PlayerDataManager.IsSeasonPass ? 1 : 0, PlayerDataManager.SeasonPass);
        }
        return reached;
    }

    /// <summary>What a month's keys beyond the ladder are worth at its end.</summary>
    public static int CoinsForSurplus() => !IsComplete ? 0
        : Math.Min(OptionDataManager.MaxSeasonCoin, Math.Max(0, PlayerDataManager.SeasonPassKey - AllKeys) / SurplusKeys * SurplusCoins);
}
