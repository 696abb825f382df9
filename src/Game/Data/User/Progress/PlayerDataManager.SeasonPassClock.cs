namespace Velmorra.Data;

/// <summary>
/// How the monthly pass copes with a clock that was wrong. A month that has passed is kept with the rewards that weren't
/// claimed, and goes on if the clock shows it again.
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
    /// Earlier months with rewards that weren't claimed. They are paid at the next end of a month, without waiting until the
    /// calendar shows their month again, which may be far ahead. Months in which the player reached no step are left out. Their
    /// only reward takes no keys: it is for being there in that month.
    /// </summary>
    static IEnumerable<UserSeasonPassMonth> UnpaidMonths => (Record.user_season_pass_month_list ?? []).Where(static month =>
        month.step > 0 && month.free.Count + month.is_season_pass * month.vip.Count > 0 && !IsPresent(month) && MonthOf(month) != TrackMonth);

    /// <summary>
    /// The latest time that the clock has ever shown, in Unix seconds, if it now shows an earlier one: it is behind now, or was
    /// ahead then. Else 0.
    /// </summary>
    public static long LatestOfSlowClock => Now < Record.latest_timestamp ? Record.latest_timestamp : 0;

    /// <summary>
    /// Whether a pass that was bought is valid in the present month. If the clock had shown a later time before the purchase, something
    /// was wrong with it. Once it reaches that later time again, it was behind at the purchase, and the pass moves to the present month.
    /// If a new month begins first, the clock had been ahead earlier, and the pass stays with the month of its purchase.
    /// </summary>
    public static bool HoldsPass(UserReceiptData pass)
    {
        bool isRight = Now >= pass.latest;
        if (pass.latest != 0 && isRight) (pass.year, pass.month) = (ThisMonth / Months, ThisMonth % Months + 1);
        if (isRight || ThisMonth > MonthOf(pass)) pass.latest = 0;
        return pass.latest != 0 || ThisMonth == MonthOf(pass);
    }

    /// <summary>
    /// Moves a pass that was bought while the clock was behind to the present month, once the clock is right. Runs every frame,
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
    /// Replaces the steps and keys in the record with those of the present month. If the player has been in the present month
    /// before, a clock is or was wrong. Then the keys won since the last change of the month are taken along.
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
    /// Removes the keys that were won since the last change of the month from the record, and returns how many there were.
    /// Removes none if they have brought the player to a new step.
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
            // The first VIP reward came with the purchase.
            if (step > 0 || !hasPass) WriteStep(step, VipColumn, 0, ThisMonth);
        (Record.season_pass_step, Record.season_pass_key, Record.season_pass_seen) = (left?.step ?? 0, left?.key ?? 0, 0);
        SetSeasonPass(hasPass ? 1 : 0);
    }

    static List<int> Unclaimed(int column) =>
        [.. Record.user_season_pass_reward_list.Where(entry => entry.is_reward == 0 && entry.is_season_pass == column)
            .Select(static entry => entry.season_pass_id)];
}
