using Velmorra.Data;

namespace Velmorra.Tests.Journey;

/// <summary>Books what the player gains and spends as the record reports it, and compares the sums with the record.</summary>
sealed class Ledger : IPlayerReports
{
    IPlayerReports reports = null!;
    readonly Dictionary<int, long> items = [];
    int coins, stars, lives;

    /// <summary>A level is won, and its coins are still to come.</summary>
    bool isWinUnpaid;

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
        foreach (var item in record.user_item_list) Count(item);
    }

    /// <summary>Their use isn't reported: each frame may take a few, one by one.</summary>
    void Count(UserItemData_Real item)
    {
        long booked = items.GetValueOrDefault(item.item_id);
        if (item.item_value == booked) return;
        if (item.item_value > booked || item.item_value < booked - 1) Faults.Add($"{(ItemType)item.item_id}: {item.item_value}, but {booked} by the books, after {Entries.LastOrDefault()}");
        else Book($"-1 {(ItemType)item.item_id}");
        items[item.item_id] = item.item_value;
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
        if (earnedBy == EarnedBy.LevelClear)
        {
            if (!isWinUnpaid && !PlayerDataManager.IsLeagueEnter()) Faults.Add($"coins for a win that was paid already, after {Entries.LastOrDefault()}");
            isWinUnpaid = false;
        }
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
        if (isWinUnpaid && count == 1) Faults.Add($"a win has brought no coins, before {Entries.LastOrDefault()}");
        isWinUnpaid = count == 1;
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
        items[(int)item] = PlayerDataManager.IsUnlimited(item) ? PlayerDataManager.GetItemCount(item) : items.GetValueOrDefault((int)item) + count;
        Book($"+{count} {item} {earnedBy} {at} {atDetail}");
        reports.ItemEarned(item, earnedBy, count, at, atDetail);
    }

    public void Milestone(string name) => reports.Milestone(name);
    public void Save() => reports.Save();
}
