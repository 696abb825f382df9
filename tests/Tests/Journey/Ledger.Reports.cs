/*
 * Books each gain and cost that the game reports, then hands the same call to the next receiver. A
 * booking first calls Follow, so that it lands in the books of the record now in play, even if a
 * login has just replaced it. The amounts are compared with the record only later, in Check after
 * a frame or in TurnPage at a save. Over must come before the first report, since each one is
 * passed on.
 */
using Velmorra.Data;

namespace Velmorra.Tests.Journey;

sealed partial class Ledger : IPlayerReports
{
    IPlayerReports reports = null!;

    /// <summary>Sets who gets the game's reports after the ledger has booked them.</summary>
    public Ledger Over(IPlayerReports reports)
    {
        this.reports = reports;
        return this;
    }

    /// <summary>Called when a new player on this device is about to get the first gifts.</summary>
    public void StartTransaction()
    {
        Follow();
        reports.StartTransaction();
    }

    public void EndTransaction() => reports.EndTransaction();

    public void CoinEarned(int count, EarnedBy earnedBy, string at, string atDetail)
    {
        Follow();
        // A coin reward at "RewardByTask" stands for one opened box, which Laws.Check holds
        // against the finished jobs. Only coins earned by LevelClear settle an open win.
        books = books with
        {
            Coins = books.Coins + count,
            Boxes = books.Boxes + (at == "RewardByTask" ? 1 : 0),
            IsWinUnpaid = books.IsWinUnpaid && earnedBy != EarnedBy.LevelClear,
        };
        Explain(ItemType.Coin, count, at, atDetail);
        Book($"+{count} coins {earnedBy} {at} {atDetail}");
        reports.CoinEarned(count, earnedBy, at, atDetail);
    }

    public void CoinConsumed(int count, ConsumeBy consumeBy, string at, string atDetail)
    {
        Follow();
        books = books with { Coins = books.Coins - count };
        Book($"-{count} coins {consumeBy} {at} {atDetail}");
        reports.CoinConsumed(count, consumeBy, at, atDetail);
    }

    public void LifeEarned(int count, EarnedBy earnedBy, string at, string atDetail)
    {
        Follow();
        books = books with { Lives = books.Lives + count };
        Explain(ItemType.Life, count, at, atDetail);
        Book($"+{count} lives {earnedBy} {at} {atDetail}");
        reports.LifeEarned(count, earnedBy, at, atDetail);
    }

    public void LifeConsumed(int count, ConsumeBy consumeBy, string at, string atDetail)
    {
        Follow();
        // The books stop at zero: a cost of 1 with 0 lives booked leaves 0, not -1.
        books = books with { Lives = Math.Max(0, books.Lives - count) };
        Book($"-{count} lives {consumeBy} {at} {atDetail}");
        reports.LifeConsumed(count, consumeBy, at, atDetail);
    }

    /// <summary>A won level brings one star. Skipped levels bring several stars at once.</summary>
    public void StarEarned(int count)
    {
        Follow();
        // The flag is still set from an earlier single star, so no LevelClear coins came between
        // the two.
        if (books.IsWinUnpaid) Complain("a win has brought no coins");
        books = books with { Stars = books.Stars + count, IsWinUnpaid = count == 1 };
        Book($"+{count} stars");
        reports.StarEarned(count);
    }

    public void StarConsumed(int count)
    {
        Follow();
        books = books with { Stars = books.Stars - count };
        Book($"-{count} stars");
        reports.StarConsumed(count);
    }

    public void ItemEarned(ItemType item, EarnedBy earnedBy, int count, string at, string atDetail)
    {
        Follow();
        // Unlimited items stay out of the count because Count skips them too, but they are still
        // explained and listed below.
        if (!PlayerDataManager.IsUnlimited(item)) books = books with { Items = books.Items.SetItem(item, books.Items.GetValueOrDefault(item) + count) };
        Explain(item, count, at, atDetail);
        Book($"+{count} {item} {earnedBy} {at} {atDetail}");
        reports.ItemEarned(item, earnedBy, count, at, atDetail);
    }

    /// <summary>
    /// Matches a gain with the gifts and pass steps that may have caused it; a non-null answer from
    /// Take is a reward had twice.
    /// </summary>
    void Explain(ItemType item, int count, string at, string atDetail)
    {
        gifts.Pay(item, count, at);
        if (steps.Take(books, at, atDetail) is { } again) Complain($"had twice: {again}");
    }

    public void Milestone(string name) => reports.Milestone(name);

    public void Save()
    {
        // Files the books under the record's present state, where Check looks for them after the
        // frame.
        TurnPage();
        reports.Save();
    }
}
