using System.Diagnostics;
using Velmorra.Data;
using Velmorra.Engine.Storage;

namespace Velmorra.Tests.Journey;

/// <summary>
/// Checks on all devices that the player loses nothing and gets nothing twice. The ledger books whatever the game reports as gained
/// or spent. After each frame the player's record must agree with the books, and each change must be saved. Every saved record has
/// books of its own, since a device may go on with any of them.
/// </summary>
sealed partial class Ledger(List<string> faults)
{
    /// <summary>How long a write to the disk may take, in real time on a busy machine.</summary>
    static readonly TimeSpan longestWrite = TimeSpan.FromSeconds(5);

    /// <summary>The books of a saved record, and the time when the next record was saved (0 until then).</summary>
    sealed class Page(Books books)
    {
        public Books Books => books;
        public long Left;
    }

    readonly Dictionary<string, Page> pages = [];
    readonly List<string> entries = [];
    readonly Gifts gifts = new();
    readonly PassSteps steps = new();
    Books books = new();
    Page? page;
    UserData? record;
    bool isBooked;

    /// <summary>Begins the books with what this player already has.</summary>
    public void Add(UserData player)
    {
        SpecDataManager.Instance.LoadLocalSpecData();
        pages[StateOf(player)] = new(Books.Of(player));
    }

    public List<string> TakeEntries()
    {
        var taken = entries.ToList();
        entries.Clear();
        return taken;
    }

    /// <summary>
    /// Called before the program starts, with the game's folder set to the device. Opens the books of the record that is saved
    /// there.
    /// </summary>
    public void Open()
    {
        ReadDisk();
        if (page != null) page.Left = 0;
        gifts.Add(books);
    }

    /// <summary>
    /// Called after the program has ended, with the game's folder still set to the device. Checks that the last record was saved
    /// there.
    /// </summary>
    public void Close()
    {
        ReadDisk();
        if (page is { Left: not 0 } && Stopwatch.GetElapsedTime(page.Left) > longestWrite) Complain("the disk still has an old record");
    }

    void ReadDisk()
    {
        record = null;
        TakeBooksOf(Preferences.GetString("UserData") is [_, ..] text ? Json.Read<UserData>(text)! : new(), "disk");
    }

    /// <summary>Notes that the player has paid for a product.</summary>
    public void Sell() => gifts.Sell();

    /// <summary>How many gains and costs were booked since <see cref="TakeEntries"/> was last called.</summary>
    public int CountEntries() => entries.Count;

    /// <summary>Called when both devices have the same record: it must have had all gifts, prizes and purchases.</summary>
    public void CheckGifts()
    {
        foreach (string gift in gifts.Missing(books)) Complain($"lost on the way: {gift}");
    }

    /// <summary>What the player has, to be compared between devices. Lives are left out, since they come back by themselves.</summary>
    public string Standing => StateOf(record! with { sync_version = 0, life = 0 });

    /// <summary>Called after each frame: the record must agree with the books, and what the frame has changed must be saved.</summary>
    public void Check()
    {
        if (PlayerDataManager.userData is not { } now) return;
        Compare();
        if (!isBooked || !PlayerDataManager.isLoginSuccess || PlayerDataManager.isAccounrDelete) return;
        isBooked = false;
        if (!pages.ContainsKey(StateOf(now))) Complain("what the frame changed isn't saved");
    }

    /// <summary>Called when the record is saved: keeps its books, since any device may go on with it later.</summary>
    void TurnPage()
    {
        Compare();
        if (gifts.Book(record!, ref books) is { } wrong) Complain(wrong);
        steps.Book(ref books);
        string state = StateOf(record!);
        if (pages.GetValueOrDefault(state) is { } known && known == page && known.Books == books) return;
        string? fault = Laws.Check(record!, books);
        if (fault != null && fault != books.Fault) Complain(fault);
        books = books with { Fault = fault };
        if (page != null) page.Left = Stopwatch.GetTimestamp();
        pages[state] = page = new(books);
    }

    /// <summary>Switches to the books of another record if a login has replaced the player's record.</summary>
    void Follow()
    {
        if (PlayerDataManager.userData == record) return;
        var next = PlayerDataManager.userData!;
        if (record != null)
        {
            TakeBooksOf(PlayerDataManager.loginServerUserData is { } login && pages.ContainsKey(StateOf(login)) ? login : next, "server");
            // This record counts again, even if another device has saved a newer one since.
            if (page != null) page.Left = 0;
        }
        record = next;
    }

    void TakeBooksOf(UserData taken, string whose)
    {
        if (pages.TryGetValue(StateOf(taken), out page)) books = page.Books;
        else
        {
            books = Books.Of(taken);
            if (taken.gid > 1) Complain($"the {whose} has a record that was never saved: {StateOf(taken)}");
        }
    }

    void Compare()
    {
        Follow();
        var now = record!;
        if (now.coin != books.Coins) Complain($"{now.coin} coins, but {books.Coins} by the books");
        if (now.star != books.Stars) Complain($"{now.star} stars, but {books.Stars} by the books");
        if (now.life != books.Lives) Complain($"{now.life} lives, but {books.Lives} by the books");
        if ((now.coin, now.star, now.life) != (books.Coins, books.Stars, books.Lives))
            books = books with { Coins = now.coin, Stars = now.star, Lives = now.life };
        foreach (var item in now.user_item_list) Count((ItemType)item.item_id, item.item_value);
    }

    /// <summary>
    /// Compares the number of an item in the record and in the books. One less in the record means that the player has used one,
    /// which the game doesn't report. Unlimited times aren't compared, since they run out by themselves.
    /// </summary>
    void Count(ItemType item, long has)
    {
        if (PlayerDataManager.IsUnlimited(item)) return;
        long booked = books.Items.GetValueOrDefault(item);
        if (has == booked) return;
        if (has == booked - 1) Book($"-1 {item}");
        else Complain($"{has} {item}, but {booked} by the books");
        books = books with { Items = books.Items.SetItem(item, has) };
    }

    /// <summary>
    /// Describes a record by what the server keeps of it, without the player's name. Records with the same description share their
    /// books.
    /// </summary>
    static string StateOf(UserData player) =>
        $"version {player.sync_version}: level {player.gid}, league {player.league_gid}, {player.coin} coins, {player.star} stars, {player.life} lives, {player.user_episode_list.Count} props, "
        + $"pass {player.season_pass_step}.{player.season_pass_key}, gifts {(player.user_receipt_list ?? []).Aggregate(0, static (all, one) => all ^ one.GetHashCode()):x}, items {string.Join(' ', from item in player.user_item_list where item.item_value != 0 && item.item_id is not (0 or (int)ItemType.Max) && !PlayerDataManager.IsUnlimited((ItemType)item.item_id) select $"{item.item_id}:{item.item_value}")}";

    void Complain(string fault) => faults.Add($"{fault}, after: {entries.LastOrDefault()}");

    void Book(string entry)
    {
        isBooked = true;
        entries.Add($"{PlayerNeeds.Clock.GetUtcNow():MM-dd HH:mm:ss} level {PlayerDataManager.Level} {entry}");
    }
}
