using Velmorra.Engine.Randomness;

namespace Velmorra.Data;

/// <summary>
/// Help with levels for players who are stuck or have been away. Only one group of an A/B test gets this help. Also decides who is offered
/// videos.
/// </summary>
public static partial class PlayerDataManager
{
    /// <summary>Decides at random whether the player gets help with the next piece that drops onto the board.</summary>
    public static bool GetDynamicBalanceActive()
    {
        if (!PlayerNeeds.Server.HelpsWithDifficulty || Record.dynamic_apply_level < Level || IsLeagueEnter()) return false;
        int percent = LevelTryCount < OptionDataManager.DynamicRetryCount
            ? OptionDataManager.DynamicRevisitProb
            : OptionDataManager.DynamicRetryProb;
        return CosmeticRandom.Range(0f, 100f) <= percent;
    }

    /// <summary>Levels up to this one may get help.</summary>
    public static void SetDynamicBalanceLevel(int level)
    {
        if (!IsLeagueEnter()) Record.dynamic_apply_level = Math.Max(Record.dynamic_apply_level, level);
    }

    /// <summary>After the login step: a player who was away for days, or is new on this device, gets help with the next levels.</summary>
    public static void CheckDynamicBalanceRevisit()
    {
        var away = SpecNeeds.Calendar.ServerNow - lastLoginDatetime.Date;
        if (away.Days >= OptionDataManager.DynamicRevisitDays)
            SetDynamicBalanceLevel(Level + OptionDataManager.DynamicRevisitApplyLevel - 1);
    }

    public static bool IsAdWatchableInContinue => HasTier("CONTINUE_AD_WATCHABLE_PU_TIER");
    public static bool IsAdWatchableInFail => HasTier("FAIL_AD_WATCHABLE_PU_TIER");

    /// <summary>
    /// Whether an option is on for the player's spending tier. Its value has a bit for each tier; without a value only tier 0 has it.
    /// </summary>
    static bool HasTier(string option) => (OptionDataManager.GetOptionFromSpec_Int(option, 1) >> puTier & 1) == 1;
}
