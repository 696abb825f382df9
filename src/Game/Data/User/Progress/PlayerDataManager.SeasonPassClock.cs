namespace Velmorra.Data;

/// <summary>
/// The pass on a clock that was wrong. The track of a month that was left is kept with what wasn't claimed, and goes on when the clock
/// shows that month again.
/// </summary>
public static partial class PlayerDataManager
{
    const int Months = 12;

    /// <summary>Counted through the years, on the Pacific calendar.</summary>
    static int ThisMonth
    {
        get
        {
            var today = SpecNeeds.Calendar.PacificNow;
            return today.Year * Months + today.Month - 1;
        }
    }

    /// <summary>That of the first step; null before there is one.</summary>
    static int? TrackMonth => (FindStep(0, FreeColumn) ?? FindStep(0, VipColumn)) is { } first ? MonthOf(first) : null;

    static int MonthOf(UserSeasonPassData entry) => entry.year * Months + entry.month - 1;

    /// <summary>Those that were left, except one that begins again now.</summary>
    static IEnumerable<UserSeasonPassMonth> OtherMonths => (Record.user_season_pass_month_list ?? []).Where(static month => !IsPresent(month));

    /// <summary>Their gifts would wait for a month that is far ahead. The first one is for being there then.</summary>
    static IEnumerable<UserSeasonPassMonth> UnpaidMonths => OtherMonths.Where(static month => month.step > 0);

    static bool IsPresent(UserSeasonPassMonth month) => month.year * Months + month.month - 1 == ThisMonth;

    static UserSeasonPassMonth? FindLeftMonth() => Record.user_season_pass_month_list?.Find(IsPresent);

    /// <summary>The clock was ahead, or is wrong now. A pass that was bought meanwhile comes along.</summary>
    static void ReturnTo(UserSeasonPassMonth left)
    {
        LeaveMonth(IsSeasonPass);
        BeginMonth(left, IsSeasonPass);
        currentSeasonLevel = SeasonPass;
    }

    static void LeaveMonth(bool hasPass)
    {
        if (TrackMonth is not { } month) return;
        Record.user_season_pass_month_list =
        [
            .. OtherMonths.Where(other => (other.year, other.month) != (month / Months, month % Months + 1)).TakeLast(UserSeasonPassMonth.Most - 1),
            new()
            {
                year = month / Months, month = month % Months + 1, step = SeasonPass, key = SeasonPassKey, is_season_pass = hasPass ? 1 : 0,
                free = Unclaimed(FreeColumn), vip = Unclaimed(VipColumn),
            },
        ];
    }

    static void BeginMonth(UserSeasonPassMonth? left, bool hasPass)
    {
        hasPass |= left is { is_season_pass: 1 };
        AllSeasonPassRewardReset();
        WriteStep(0, FreeColumn, 1, ThisMonth);
        WriteStep(0, VipColumn, 1, ThisMonth);
        foreach (int step in left?.free ?? [0]) WriteStep(step, FreeColumn, 0, ThisMonth);
        foreach (int step in left?.vip ?? [0])
            // The first VIP reward came with the purchase.
            if (step > 0 || !hasPass) WriteStep(step, VipColumn, 0, ThisMonth);
        (Record.season_pass_step, Record.season_pass_key, Record.season_pass_seen) = (left?.step ?? 0, left?.key ?? 0, 0);
        SetSeasonPass(hasPass ? 1 : 0);
    }

    static List<int> Unclaimed(int column) =>
        [.. Record.user_season_pass_reward_list.Where(entry => entry.is_reward == 0 && entry.is_season_pass == column).Select(static entry => entry.season_pass_id)];
}
