using Velmorra.Engine.Storage;
using Velmorra.Framework;

namespace Velmorra.Data;

/// <summary>
/// The month's end. The pass, its step and its keys stay as they were until the payout of what wasn't claimed has run,
/// after a restart too.
/// </summary>
public static partial class PlayerDataManager
{
    /// <summary>The month has changed and its payout hasn't run yet.</summary>
    public static bool isResetSeasonPass;

    const string IntroducedKey = "InitFirstSeason";

    /// <summary>The player has heard of this month's pass on this device.</summary>
    public static bool IsSeasonPassIntroduced
    {
        get => Preferences.GetInt(IntroducedKey) != 0;
        set
        {
            if (value != IsSeasonPassIntroduced) Preferences.SetInt(IntroducedKey, value ? 1 : 0);
            PlayEvent(EventType.SeasonPassChanged);
        }
    }

    /// <summary>The pass is in view and takes keys.</summary>
    public static bool IsSeasonPassOpen => IsSeasonPassIntroduced && !isResetSeasonPass;

    /// <summary>Asked by the lobby every frame; true in the one frame that finds a new month.</summary>
    public static bool IsResetSeasonData()
    {
        if (isResetSeasonPass || SceneControlManager.IsIn(E_SCENE.TestScene)) return false;
        var first = FindStep(0, FreeColumn) ?? FindStep(0, VipColumn);
        if (first == null) ResetSeasonPass();
        if (first == null || !IsOfEarlierMonth(first)) return false;
        if (!IsSeasonPassIntroduced && !IsSeasonPass && GetSeasonStep() == 1)
        {
            // Nobody has to hear of the end of something never seen.
            CompleteSeasonPassPayout();
            return false;
        }
        MonthResetSeasonPass();
        return true;
    }

    public static void MonthResetSeasonPass()
    {
        currentSeasonLevel = 0;
        isResetSeasonPass = true;
        PlayEvent(EventType.SeasonPassChanged);
        if (SceneControlManager.IsIn(E_SCENE.Lobby)) PlayerNeeds.Screens.EndSeasonPass();
    }

    /// <summary>Last month's rewards that weren't claimed; those of the VIP column only if the pass was owned then.</summary>
    public static List<SpecReward> ResetFindMonthItemData()
    {
        int lastMonth = SpecNeeds.Calendar.PacificNow.AddMonths(-1).Month;
        return [.. Record.user_season_pass_reward_list
            .Where(entry => entry.month == lastMonth && entry.is_reward == 0)
            .SelectMany(RewardsOf)];
    }

    public static void AllSeasonPassRewardReset()
    {
        foreach (var entry in Record.user_season_pass_reward_list) entry.is_reward = 1;
    }

    /// <summary>The payout has run: the new month begins, with the pass only if it was bought since.</summary>
    public static void CompleteSeasonPassPayout()
    {
        bool keepsPass = IsSeasonPass && IsPassOfThisMonth;
        AllSeasonPassRewardReset();
        UpdateSeasonPassData(0, FreeColumn, 0);
        // The first VIP reward came with the purchase.
        UpdateSeasonPassData(0, VipColumn, keepsPass ? 1 : 0);
        SetSeasonPass(keepsPass ? 1 : 0);
        isBuySeasonPass &= keepsPass;
        NextMonthSeasonPass();
        isResetSeasonPass = IsSeasonPassIntroduced = false;
    }

    /// <summary>Buying the pass claims its first VIP reward, which stamps it with the month.</summary>
    static bool IsPassOfThisMonth => FindStep(0, VipColumn) is { } entry && IsOfThisMonth(entry);

    static IEnumerable<SpecReward> RewardsOf(UserSeasonPassData entry)
    {
        var steps = SpecDataManager.Instance.specData.season_pass;
        bool isVip = entry.is_season_pass == VipColumn;
        if (steps?.ElementAtOrDefault(entry.season_pass_id) is not { } step
            || isVip && (!IsSeasonPass || IsPassOfThisMonth || step.goal_value == 0))
            return [];
        // Copies: the rows belong to the design data.
        return SpecDataManager.Instance.GetRewardDataList(isVip ? step.pass_reward_group_id : step.reward_group_id)
            .Select(reward => new SpecReward
            {
                id = reward.id,
                group_id = reward.group_id,
                item_id = reward.item_id,
                reward_count = reward.reward_count,
                grade = reward.grade,
                isPass = isVip ? 1 : 0,
            });
    }

    static void ResetSeasonPassRun()
    {
        currentSeasonLevel = 0;
        isBuySeasonPass = isResetSeasonPass = false;
    }
}
