namespace Velmorra.Data;

/// <summary>Of two records of one player one gives way. What came from outside is had by the other one too, or is due in it.</summary>
static class RecordMeeting
{
    /// <param name="given">The one that gives way.</param>
    /// <param name="kept">The other one.</param>
    /// <param name="isReplaced">The device's own has given way.</param>
    public static void Bring(UserData given, UserData kept, bool isReplaced)
    {
        var receipts = kept.user_receipt_list ?? [];
        foreach (var receipt in given.user_receipt_list ?? [])
            if (!receipt.IsKnownTo(receipts)) Add(new(receipt));
        foreach (var due in given.user_due_list ?? [])
            if (due.IsEarned ? isReplaced && IsNews(due) : !receipts.Exists(had => had.key == due.key)) Add(due);

        // A level that was just won, and that the other record has still to win. Its coins, once paid, are gone with the win.
        bool IsNews(Due due)
        {
            if (due.Open<GameEndInfo>() is not { } won || won is { isBooked: true, coinCount: 0 }
                || won.level != (won.isLeague ? kept.league_gid : kept.gid) || !won.IsOnTheWayOf(kept)) return false;
            won.isBooked = false;
            return kept.user_due_list?.Exists(own => own.Open<GameEndInfo>() is { isBooked: false } again && (again.level, again.isLeague) == (won.level, won.isLeague)) != true;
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
