namespace Velmorra.Data;

/// <summary>
/// Handles wrong clocks for the monthly pass. A month that has ended is kept with its unclaimed rewards, and continues if the
/// clock shows that month again.
/// </summary>
public static partial class PlayerDataManager
{
    const int Months = 12;

    /// <summary>The present month in US Pacific time, as a number that goes on through the years.</summary>
    static int ThisMonth
    {
        get
        {
            var today = SpecNeeds.Calendar.PacificNow;
            return today.Year * Months + today.Month - 1;
        }
    }

    /// <summary>The month of the steps and keys in the record, numbered like <see cref="ThisMonth"/>; null before the first step.</summary>
    static int? TrackMonth => (FindStep(0, FreeColumn) ?? FindStep(0, VipColumn)) is { } first ? MonthOf(first) : null;

    static int MonthOf(UserSeasonPassData entry) => entry.year * Months + entry.month - 1;
    static int MonthOf(UserSeasonPassMonth left) => left.year * Months + left.month - 1;

    /// <summary>
    /// Earlier months with unclaimed rewards. They are paid the next time that a month ends. Months in which the player reached
    /// no step are left out: their only reward is for playing in that month.
    /// </summary>
    static IEnumerable<UserSeasonPassMonth> UnpaidMonths => (Record.user_season_pass_month_list ?? []).Where(static month =>
        month.step > 0 && month.free.Count + month.is_season_pass * month.vip.Count > 0 && !IsPresent(month) && MonthOf(month) != TrackMonth);

    /// <summary>
    /// The latest time that the clock has ever shown, in Unix seconds, if the clock shows an earlier time now; else 0.
    /// </summary>
    public static long LatestOfSlowClock => Now < Record.latest_timestamp ? Record.latest_timestamp : 0;

    /// <summary>
    /// Whether a pass that was bought is valid in the present month. If the clock was behind at the purchase, the pass has the
    /// wrong month. It moves to the present one when the clock reaches <see cref="UserReceiptData.latest"/>. If a new month
    /// begins before that, its month was right.
    /// </summary>
    public static bool HoldsPass(UserReceiptData pass)
    {
        bool isRight = Now >= pass.latest;
        if (pass.latest != 0 && isRight) (pass.year, pass.month) = (ThisMonth / Months, ThisMonth % Months + 1);
        if (isRight || ThisMonth > MonthOf(pass)) pass.latest = 0;
        return pass.latest != 0 || ThisMonth == MonthOf(pass);
    }

    /// <summary>
    /// If a pass was bought while the clock was behind, moves it to the present month once the clock is right. Runs every frame,
    /// so it allocates nothing.
    /// </summary>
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
    /// Replaces the steps and keys in the record with those of the present month. If a wrong clock returns to an earlier month,
    /// the keys won since the last change of the month are kept.
    /// </summary>
    static void ChangeMonth(bool hadPass, bool keepsPass)
    {
        int loose = FindLeftMonth() == null ? 0 : TakeLooseKeys();
        LeaveMonth(hadPass);
        BeginMonth(FindLeftMonth(), keepsPass);
        GainSeasonPassKey(loose);
        currentSeasonLevel = SeasonPass;
    }

    /// <summary>
    /// Removes the keys won since the last change of the month from the record, and returns their number. Removes none if the
    /// player has reached a new step with them.
    /// </summary>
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
            // The player received the first VIP reward with the purchase.
            if (step > 0 || !hasPass) WriteStep(step, VipColumn, 0, ThisMonth);
        (Record.season_pass_step, Record.season_pass_key, Record.season_pass_seen) = (left?.step ?? 0, left?.key ?? 0, 0);
        SetSeasonPass(hasPass ? 1 : 0);
    }

    static List<int> Unclaimed(int column) =>
        [.. Record.user_season_pass_reward_list.Where(entry => entry.is_reward == 0 && entry.is_season_pass == column)
            .Select(static entry => entry.season_pass_id)];
}
