/*
 * Builds the events for coins, stars, tickets, lives, items and purchases and hands them to Send.
 * The balance is read from PlayerDataManager during the call, so a caller that reports before it
 * changes the balance sends the old amount. Events with a "tx_id" share one id between
 * StartTransaction and EndTransaction; outside such a pair each gets a new one.
 */
using Velmorra.Data;

namespace Velmorra.Services;

/// <summary>Reports what the player gains and spends. Each report is sent after the change: "property" is the new amount.</summary>
public static partial class AppEventManager
{
    /// <summary>
    /// State looks for this text in the name of an ItemType, so renaming such a member changes the
    /// state that is reported.
    /// </summary>
    const string Unlimited = "UnlimitedSec";

    public static void SendAppEventCoinEarned(int count, EarnedBy earnedBy, string at, string atDetail) =>
        SendCoins("HARD_CURRENCY_EARNED", count, at, atDetail);

    public static void SendAppEventCoinConsumed(int count, ConsumeBy consumeBy, string at, string atDetail) =>
        SendCoins("HARD_CURRENCY_SPENT", count, at, atDetail);

    /// <summary>
    /// The count goes out just as the caller gives it, and the event name tells a gain from a loss.
    /// The amount is sent as a text, the balance as a number.
    /// </summary>
    static void SendCoins(string name, int count, string at, string atDetail) => Send(name,
        [("amount", count), ("type", "coin"), ("at", at), ("at_detail", atDetail), ("tx_id", GetTransactionId())], [("property", PlayerDataManager.Coin)]);

    public static void SendAppEventStarEarned(int count) => Send("SOFT_CURRENCY_EARNED",
        [("amount", count), ("type", "star"), ("at", "level_clear"), ("at_detail", PlayerDataManager.Level)], [("property", PlayerDataManager.Star)]);

    /// <summary>
    /// "at_detail" is the current episode here, but the player's level when stars are earned.
    /// </summary>
    public static void SendAppEventStarConsumed(int count) => Send("SOFT_CURRENCY_SPENT",
        [("amount", count), ("type", "star"), ("at", "episode"), ("at_detail", PlayerDataManager.CurrentEpisode)], [("property", PlayerDataManager.Star)]);

    /// <summary>
    /// Shares its event name with spent stars; "type" tells the two apart.
    /// </summary>
    public static void SendAppEventTicketConsumed(int count) => Send("SOFT_CURRENCY_SPENT",
        [("amount", count), ("type", "token"), ("at", "album"), ("at_detail", "album")],
        [("property", PlayerDataManager.GetItemCount(ItemType.photo_album_ticket))]);

    public static void SendAppEventLifeEarned(int count, EarnedBy earnedBy, string at, string atDetail) => Send("PLAYING_TICKET_EARNED",
        [("amount", count), ("type", "heart"), ("at", at), ("at_detail", atDetail), ("tx_id", GetTransactionId())], [("property", PlayerDataManager.Life)]);

    public static void SendAppEventLifeConsumed(int count, ConsumeBy consumeBy, string at, string atDetail) => Send("PLAYING_TICKET_SPENT",
        [("amount", count), ("type", "heart"), ("at", at), ("at_detail", atDetail)], [("property", PlayerDataManager.Life)]);

    public static void SendAppEventItemEarn(ItemType item, EarnedBy earnedBy, int amount, string at, string atDetail)
    {
        // The first case is a range, so it depends on the order of ItemType: a member placed
        // between BoosterHammer and BoosterShuffle is reported as an in-game item and must be
        // known to EnumConverter.ToBoosterType. Unlimited lives share the event name of ordinary
        // lives and differ by "type".
        var (name, type) = item switch
        {
            >= ItemType.BoosterHammer and <= ItemType.BoosterShuffle => ("INGAME_ITEM_EARNED", EnumConverter.ToBoosterType(item).ToString()),
            ItemType.LifeUnlimitedSec => ("PLAYING_TICKET_EARNED", item.ToString()),
            _ => ("BOOSTER_ITEM_EARNED", item.ToString()),
        };
        Send(name, [("at", at), ("at_detail", atDetail), ("tx_id", GetTransactionId()), ("type", type), ("state", State(item))],
            [("amount", amount), ("property", PlayerDataManager.GetItemCount(item))]);
    }

    /// <summary>
    /// "state" comes from the name of the item used, while "state_infinity" tells whether unlimited
    /// use of it is running at this moment, so the two can differ.
    /// </summary>
    public static void SendAppEventPreBoosterItemUse(ItemType item, ConsumeBy consumeBy, int amount, string at, string atDetail) => Send("BOOSTER_ITEM_SPENT",
        [("at", at), ("at_detail", atDetail), ("tx_id", GetTransactionId()), ("type", item), ("state", State(item))],
        [("amount", amount), ("property", PlayerDataManager.GetItemCount(item)),
            ("state_infinity", PlayerDataManager.GetUnlimitedItemRemainSec(item) > 0 ? 1 : 0)]);

    /// <param name="isMore">The player had the whole shop in view, not only its first offers.</param>
    public static void SendAppEventPurchase(string? product, float dollars, string place, bool isMore) => Send("PURCHASE",
        [("product", product), ("at", place), ("more", isMore ? 1 : 0)], [("amount", dollars)]);

    /// <summary>
    /// The search respects case: LifeUnlimitedSec gives "infinity", BoosterHammer gives "default".
    /// </summary>
    static string State(ItemType item) => item.ToString().Contains(Unlimited, StringComparison.Ordinal) ? "infinity" : "default";

    /// <summary>One digit for each kind that can be unlimited, such as lives: 1 while it is unlimited, else 0.</summary>
    static string StateUnlimited() => string.Concat(Enumerable.Range(0, 4).Select(i => IsRunning(ItemType.LifeUnlimitedSec + i) ? '1' : '0'));

    /// <summary>
    /// StateUnlimited asks this for four ItemType values in a row, from LifeUnlimitedSec on, so
    /// their order sets the order of the digits. With only unlimited lives running it gives "1000".
    /// At exactly 0 seconds left the time counts as over.
    /// </summary>
    static bool IsRunning(ItemType unlimited) => PlayerDataManager.GetSecondsLeft(unlimited) > 0;

    // Nothing in the game calls this yet.
    public static void SendAppEventCoinLack(int count, ConsumeBy consumeBy) => Send("CURRENCY_LACK",
        [("amount", count), ("type", "heart"), ("at", consumeBy), ("at_detail", consumeBy)]);
}
