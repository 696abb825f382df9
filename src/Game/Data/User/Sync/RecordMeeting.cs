namespace Velmorra.Data;

/// <summary>
/// What happens when a player has two records, of which only one is kept: purchases and gifts that only the other record has
/// received become due in the kept one. So does a win that the kept record lacks, if the server's record replaces the device's.
/// </summary>
static class RecordMeeting
{
    /// <param name="given">The record that gives way.</param>
    /// <param name="kept">The record that stays.</param>
    /// <param name="isReplaced">Whether the device's record gives way to the server's.</param>
    public static void CarryOver(UserData given, UserData kept, bool isReplaced)
    {
        var receipts = kept.user_receipt_list ?? [];
        foreach (var receipt in given.user_receipt_list ?? [])
            if (!receipt.IsKnownTo(receipts)) Add(new(receipt));
        foreach (var due in given.user_due_list ?? [])
            if (due.IsEarned ? isReplaced && IsNews(due) : !receipts.Exists(had => had.key == due.key)) Add(due);

        // Whether the kept record still lacks this win. If the coins of the win were paid already, the win isn't carried over: it
        // is lost together with the coins.
        bool IsNews(Due due)
        {
            if (due.Open<GameEndInfo>() is not { } won || won is { isBooked: true, coinCount: 0 }
                || won.level != (won.isLeague ? kept.league_gid : kept.gid) || !won.IsOnTheWayOf(kept)) return false;
            won.isBooked = false;
            return kept.user_due_list?.Exists(own => own.Open<GameEndInfo>() is { isBooked: false } again
                && (again.level, again.isLeague) == (won.level, won.isLeague)) != true;
        }

        void Add(Due due)
        {
            var dues = kept.user_due_list ??= [];
            if (dues.Exists(due.IsSameAs)) return;
            dues.Add(due);
            Dues.IsChanged = true;
        }
    }
}
