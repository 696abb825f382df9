using Velmorra.Data;
using Velmorra.Services;

namespace Velmorra.UI;

/// <summary>The keys that won levels bring, and the steps of the monthly pass that the player reaches with them.</summary>
public static class SeasonPassKeys
{
    const int SurplusKeys = 10, SurplusCoins = 100;

    /// <summary>All steps of the pass. The first row is where every month starts.</summary>
    public static List<SpecSeasonPassReward> Steps => SpecDataManager.Instance.specData.season_pass ?? [];

    /// <summary>How many keys it takes to reach the last step.</summary>
    public static int AllKeys => Steps.Sum(step => step.goal_value);

    /// <summary>How many keys the player has towards the next step; after the last one, towards the next coins.</summary>
    public static int Remaining => IsComplete ? Math.Max(0, PlayerDataManager.SeasonPassKey - AllKeys) % SurplusKeys : Count().Left;

    /// <summary>Whether the last step is reached. Further keys are worth coins.</summary>
    public static bool IsComplete => PlayerDataManager.SeasonPass >= Steps.Count - 1;

    /// <summary>How many keys lead from a step to the next one; from the last one, to the next coins.</summary>
    public static int GoalAfter(int step) => Steps.ElementAtOrDefault(step + 1)?.goal_value ?? OptionDataManager.MaxSeasonKey;

    /// <summary>
    /// How many new steps the player's keys reach, and how many keys are left over. None are left over if the steps have become more
    /// expensive since the player reached them.
    /// </summary>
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
            AppEventManager.SendAppEventSeasonPassLevelUp(
                "vip_pass", Math.Round(MNTimer.GetSeasonPassTime()), PlayerDataManager.IsSeasonPass ? 1 : 0, PlayerDataManager.SeasonPass);
        }
        return reached;
    }

    /// <summary>How many coins the player gets at the end of a month for the keys beyond the last step.</summary>
    public static int CoinsForSurplus() => !IsComplete ? 0
        : Math.Min(OptionDataManager.MaxSeasonCoin, Math.Max(0, PlayerDataManager.SeasonPassKey - AllKeys) / SurplusKeys * SurplusCoins);
}
