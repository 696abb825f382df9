using Velmorra.Data;

namespace Velmorra.Tests.Journey;

/// <summary>Books what the player gains and spends as the record reports it, and compares the sums with the record.</summary>
sealed class Ledger : IPlayerReports
{
    IPlayerReports reports = null!;
    int coins, stars, lives;

    /// <summary>One line for each entry.</summary>
    public List<string> Entries { get; } = [];
    public List<string> Faults { get; } = [];

    /// <summary>The program starts. Until the record is read there is nothing to compare.</summary>
    public void Open(IPlayerReports reports) => this.reports = reports;

    public void Check()
    {
        if (PlayerDataManager.userData is not { } record) return;
        Compare("coins", record.coin, ref coins);
        Compare("stars", record.star, ref stars);
        Compare("lives", record.life, ref lives);
    }

    void Compare(string what, int has, ref int booked)
    {
        if (has == booked) return;
        Faults.Add($"{what}: {has}, but {booked} by the books, after {Entries.LastOrDefault()}");
        booked = has;
    }

    void Book(string entry) => Entries.Add($"{PlayerNeeds.Clock.GetUtcNow():MM-dd HH:mm:ss} level {PlayerDataManager.Level} {entry}");

    public void StartTransaction() => reports.StartTransaction();
    public void EndTransaction() => reports.EndTransaction();

    public void CoinEarned(int count, EarnedBy earnedBy, string at, string atDetail)
    {
        coins += count;
        Book($"+{count} coins {earnedBy} {at} {atDetail}");
        reports.CoinEarned(count, earnedBy, at, atDetail);
    }

    public void CoinConsumed(int count, ConsumeBy consumeBy, string at, string atDetail)
    {
        coins -= count;
        Book($"-{count} coins {consumeBy} {at} {atDetail}");
        reports.CoinConsumed(count, consumeBy, at, atDetail);
    }

    public void LifeEarned(int count, EarnedBy earnedBy, string at, string atDetail)
    {
        lives += count;
        Book($"+{count} lives {earnedBy} {at} {atDetail}");
        reports.LifeEarned(count, earnedBy, at, atDetail);
    }

    public void LifeConsumed(int count, ConsumeBy consumeBy, string at, string atDetail)
    {
        lives = Math.Max(0, lives - count);
        Book($"-{count} lives {consumeBy} {at} {atDetail}");
        reports.LifeConsumed(count, consumeBy, at, atDetail);
    }

    public void StarEarned(int count)
    {
        stars += count;
        Book($"+{count} stars");
        reports.StarEarned(count);
    }

    public void StarConsumed(int count)
    {
        stars -= count;
        Book($"-{count} stars");
        reports.StarConsumed(count);
    }

    public void ItemEarned(ItemType item, EarnedBy earnedBy, int count, string at, string atDetail)
    {
        Book($"+{count} {item} {earnedBy} {at} {atDetail}");
        reports.ItemEarned(item, earnedBy, count, at, atDetail);
    }

    public void Milestone(string name) => reports.Milestone(name);
    public void Save() => reports.Save();
}
