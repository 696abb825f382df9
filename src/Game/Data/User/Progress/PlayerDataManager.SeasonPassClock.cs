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
    static int MonthOf(UserSeasonPassMonth left) => left.year * Months + left.month - 1;

    /// <summary>Neither the track's nor the present one. Their gifts would wait for a month that is far ahead; the first one is for being there then.</summary>
    static IEnumerable<UserSeasonPassMonth> UnpaidMonths => (Record.user_season_pass_month_list ?? []).Where(static month =>
        month.step > 0 && month.free.Count + month.is_season_pass * month.vip.Count > 0 && !IsPresent(month) && MonthOf(month) != TrackMonth);

    /// <summary>A clock that stands before a time that was seen already is behind, or that one was ahead. 0 for one that doesn't.</summary>
    public static long LatestOfSlowClock => Now < Record.latest_timestamp ? Record.latest_timestamp : 0;

    /// <summary>
    /// Whether a pass is good for the present month. One that was bought on a slow clock is of the month in which that is right again. Where it
    /// goes on to the next month instead, it had been ahead before: then the pass was of the month that it showed.
    /// </summary>
    public static bool HoldsPass(UserReceiptData pass)
    {
        bool isRight = Now >= pass.latest;
        if (pass.latest != 0 && isRight) (pass.year, pass.month) = (ThisMonth / Months, ThisMonth % Months + 1);
        if (isRight || ThisMonth > MonthOf(pass)) pass.latest = 0;
        return pass.latest != 0 || ThisMonth == MonthOf(pass);
    }

    /// <summary>Asked every frame: it allocates nothing.</summary>
    static void FollowPass()
    {
        if (!IsSeasonPass || Record.user_receipt_list is not { } receipts) return;
        foreach (var pass in receipts)
            if (pass.latest != 0 && HoldsPass(pass) && pass.latest == 0) WriteStep(0, VipColumn, 1, ThisMonth);
    }

    static int MonthOf(UserReceiptData pass) => pass.year * Months + pass.month - 1;

    static bool IsPresent(UserSeasonPassMonth month) => MonthOf(month) == ThisMonth;

    static UserSeasonPassMonth? FindLeftMonth() => Record.user_season_pass_month_list?.Find(IsPresent);

    /// <summary>
    /// Leaves the track for that of the present month, which is new or was left before. Then the clock was wrong, or is so now, and what
    /// was won meanwhile comes along.
    /// </summary>
    static void ChangeMonth(bool hadPass, bool keepsPass)
    {
        int loose = FindLeftMonth() == null ? 0 : TakeLooseKeys();
        LeaveMonth(hadPass);
        BeginMonth(FindLeftMonth(), keepsPass);
        GainSeasonPassKey(loose);
        currentSeasonLevel = SeasonPass;
    }

    /// <summary>Those that came since the track was begun or returned to, unless they have reached a step.</summary>
    static int TakeLooseKeys()
    {
        var before = Record.user_season_pass_month_list?.Find(static month => MonthOf(month) == TrackMonth);
        if (SeasonPass > (before?.step ?? 0)) return 0;
        int loose = SeasonPassKey - (before?.key ?? 0);
        Record.season_pass_key -= loose;
        return loose;
    }

    static void LeaveMonth(bool hasPass)
    {
        if (TrackMonth is not { } month) return;
        Record.user_season_pass_month_list =
        [
            .. (Record.user_season_pass_month_list ?? []).Where(other => MonthOf(other) != month).TakeLast(UserSeasonPassMonth.Most - 1),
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
