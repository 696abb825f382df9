using Velmorra.Engine.Storage;
using Velmorra.Framework;

namespace Velmorra.Data;

/// <summary>
/// The end of a month of the pass. The pass, its step and its keys stay as they were until the rewards that weren't claimed
/// have been paid, also after a restart.
/// </summary>
public static partial class PlayerDataManager
{
    /// <summary>The month has changed and its payout hasn't run yet.</summary>
    public static bool isResetSeasonPass;

    const string IntroducedKey = "InitFirstSeason";

    /// <summary>
    /// Whether the player knows this month's pass: it was introduced on this device, or the player has earned something in it.
    /// </summary>
    public static bool IsSeasonPassIntroduced
    {
        get => Preferences.GetInt(IntroducedKey) != 0;
        set
        {
            if (value != IsSeasonPassIntroduced) Preferences.SetInt(IntroducedKey, value ? 1 : 0);
            PlayEvent(EventType.SeasonPassChanged);
        }
    }

    /// <summary>Whether the pass is shown to the player and takes keys.</summary>
    public static bool IsSeasonPassOpen => IsSeasonPassIntroduced && !isResetSeasonPass;

    /// <summary>
    /// Checks whether the month of the pass is over, and if so, ends it. True only for the call that finds the end, and only if the
    /// player has to be told. The lobby calls this every frame.
    /// </summary>
    public static bool IsResetSeasonData()
    {
        if (isResetSeasonPass || SceneControlManager.IsIn(E_SCENE.TestScene)) return false;
        FollowPass();
        if (TrackMonth is not { } month)
        {
            ResetSeasonPass();
            return false;
        }
        if (ThisMonth < month && FindLeftMonth() != null) ChangeMonth(IsSeasonPass, keepsPass: IsSeasonPass);
        else if (Periods.IsOver(month, ThisMonth, ref Record.season_pass_seen)) return EndMonth();
        return false;
    }

    static bool EndMonth()
    {
        bool isUnseen = !IsSeasonPassIntroduced && !IsSeasonPass && GetSeasonStep() == 1 && !UnpaidMonths.Any();
        if (isUnseen || FindLeftMonth() is { key: > 0 } && !Unpaid.Any() && SeasonPassKey <= LadderKeys)
        {
            // Ends the month without a popup: the player has never seen this pass, or the month only changes because the clock
            // was set right.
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

    /// <summary>
    /// The unclaimed rewards of all ended months. VIP rewards are included only for months in which the player had the pass.
    /// </summary>
    public static List<SpecReward> ResetFindMonthItemData() => isResetSeasonPass ? [.. Unpaid] : [];

    static IEnumerable<SpecReward> Unpaid => Record.user_season_pass_reward_list
        .Where(static entry => entry.is_reward == 0 && (entry.is_season_pass == FreeColumn || HadPass))
        .SelectMany(static entry => RewardsOf(entry.season_pass_id, entry.is_season_pass))
        .Concat(UnpaidMonths.SelectMany(static month => month.free.SelectMany(static step => RewardsOf(step, FreeColumn))
            .Concat(month.is_season_pass == 1 ? month.vip.SelectMany(static step => RewardsOf(step, VipColumn)) : [])));

    public static void AllSeasonPassRewardReset()
    {
        foreach (var entry in Record.user_season_pass_reward_list) entry.is_reward = 1;
    }

    /// <summary>
    /// Begins the new month, once the rewards of the last one are paid. The pass stays only if it was bought in the new month.
    /// </summary>
    public static void CompleteSeasonPassPayout()
    {
        bool keepsPass = IsSeasonPass && IsPassOfThisMonth;
        foreach (var month in UnpaidMonths)
        {
            month.free.Clear();
            if (month.is_season_pass == 1) month.vip.Clear();
        }
        foreach (var entry in Record.user_season_pass_reward_list)
            if (entry.is_season_pass == FreeColumn || HadPass) entry.is_reward = 1;
        // Keys beyond the last step were paid out as coins, so they are removed.
        Record.season_pass_key = Math.Min(SeasonPassKey, LadderKeys);
        IsSeasonPassIntroduced &= FindLeftMonth() != null;
        ChangeMonth(HadPass, keepsPass);
        isBuySeasonPass &= keepsPass;
        isResetSeasonPass = false;
    }

    static int LadderKeys => (SpecDataManager.Instance.specData.season_pass ?? []).Sum(static step => step.goal_value);

    /// <summary>
    /// Whether the pass was bought in the present month. Buying it claims the first VIP reward, and the entry of that reward
    /// holds the month.
    /// </summary>
    static bool IsPassOfThisMonth => FindStep(0, VipColumn) is { } entry && MonthOf(entry) == ThisMonth;

    /// <summary>Whether the player had the pass in the month that has ended.</summary>
    static bool HadPass => IsSeasonPass && !IsPassOfThisMonth;

    static IEnumerable<SpecReward> RewardsOf(int level, int column)
    {
        bool isVip = column == VipColumn;
        if (SpecDataManager.Instance.specData.season_pass?.ElementAtOrDefault(level) is not { } step || isVip && step.goal_value == 0) return [];
        // Returns copies, so that callers can't change the design data.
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
