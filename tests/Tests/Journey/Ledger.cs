using System.Text.Json.Nodes;
using Velmorra.Data;
using Velmorra.Engine.Storage;

namespace Velmorra.Tests.Journey;

/// <summary>
/// Books what the player gains and spends, as the record reports it, over all starts of the program. After each frame the books
/// have to agree with the record, and the record with the one on the disk.
/// </summary>
sealed class Ledger(List<string> faults) : IPlayerReports
{
    readonly List<string> entries = [];
    readonly Dictionary<ItemType, long> items = [];
    IPlayerReports reports = null!;
    int coins, stars, lives;

    /// <summary>A level is won, and its coins are still to come.</summary>
    bool isWinUnpaid;
    bool isBooked;

    /// <summary>Stands before the reports of a new start.</summary>
    public Ledger Over(IPlayerReports reports)
    {
        this.reports = reports;
        return this;
    }

    /// <summary>Begins the books with what the player has.</summary>
    public void Open(UserData player)
    {
        (coins, stars, lives) = (player.coin, player.star, player.life);
        foreach (var item in player.user_item_list) items[(ItemType)item.item_id] = item.item_value;
    }

    public List<string> TakeEntries()
    {
        var taken = entries.ToList();
        entries.Clear();
        return taken;
    }

    public void Check()
    {
        if (PlayerDataManager.userData is not { } record) return;
        Compare("coins", record.coin, ref coins);
        Compare("stars", record.star, ref stars);
        Compare("lives", record.life, ref lives);
        foreach (var item in record.user_item_list) Count((ItemType)item.item_id, item.item_value);
        if (isBooked && PlayerDataManager.isLoginSuccess && !PlayerDataManager.isAccounrDelete) CompareWithDisk(record);
    }

    void Compare(string what, int has, ref int booked)
    {
        if (has == booked) return;
        Complain($"{has} {what}, but {booked} by the books");
        booked = has;
    }

    /// <summary>Their use isn't reported, but happens one by one.</summary>
    void Count(ItemType item, long has)
    {
        long booked = items.GetValueOrDefault(item);
        if (has == booked) return;
        if (has == booked - 1) Book($"-1 {item}");
        else Complain($"{has} {item}, but {booked} by the books");
        items[item] = has;
    }

    /// <summary>What the frame has changed is on its way there.</summary>
    void CompareWithDisk(UserData record)
    {
        isBooked = false;
        Preferences.Flush();
        var stored = JsonNode.Parse(File.ReadAllText(Path.Combine(AppFolders.Writable, "preferences.json")))!["UserData"];
        if (stored?.GetValue<string>() != Json.Write(record)) Complain("the disk has another record");
    }

    void Complain(string fault) => faults.Add($"{fault}, after: {entries.LastOrDefault()}");

    void Book(string entry)
    {
        isBooked = true;
        entries.Add($"{PlayerNeeds.Clock.GetUtcNow():MM-dd HH:mm:ss} level {PlayerDataManager.Level} {entry}");
    }

    public void StartTransaction() => reports.StartTransaction();
    public void EndTransaction() => reports.EndTransaction();

    public void CoinEarned(int count, EarnedBy earnedBy, string at, string atDetail)
    {
        coins += count;
        Book($"+{count} coins {earnedBy} {at} {atDetail}");
        if (earnedBy == EarnedBy.LevelClear) isWinUnpaid = false;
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

    /// <summary>One comes with each level that is won, more with those that are skipped.</summary>
    public void StarEarned(int count)
    {
        stars += count;
        if (isWinUnpaid) Complain("a win has brought no coins");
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
        items[item] = PlayerDataManager.IsUnlimited(item) ? PlayerDataManager.GetItemCount(item) : items.GetValueOrDefault(item) + count;
        Book($"+{count} {item} {earnedBy} {at} {atDetail}");
        reports.ItemEarned(item, earnedBy, count, at, atDetail);
    }

    public void Milestone(string name) => reports.Milestone(name);
    public void Save() => reports.Save();
}
