using System.Collections.Immutable;
using Velmorra.Data;

namespace Velmorra.Tests.Journey;

/// <summary>
/// What the player must own by one record, as follows from all gains and costs that were reported for it. Each saved record has its
/// own books.
/// </summary>
sealed record Books
{
    public int Coins { get; init; }
    public int Stars { get; init; }
    public int Lives { get; init; }
    public ImmutableDictionary<ItemType, long> Items { get; init; } = ImmutableDictionary<ItemType, long>.Empty;

    /// <summary>How many boxes for finished jobs the player has opened.</summary>
    public int Boxes { get; init; }

    /// <summary>Gifts taken from the steps of the monthly pass, in all months.</summary>
    public ImmutableHashSet<string> Steps { get; init; } = [];

    /// <summary>
    /// Keys of all gifts, prizes and purchases that this record has ever had. Receipts are those that it still remembers: it
    /// forgets old ones.
    /// </summary>
    public ImmutableHashSet<string> Gifts { get; init; } = [];
    public ImmutableHashSet<string> Receipts { get; init; } = [];

    /// <summary>Whether a level was won whose coins haven't come yet.</summary>
    public bool IsWinUnpaid { get; init; }

    /// <summary>What is wrong with the record, if the ledger has reported that already: it does so once.</summary>
    public string? Fault { get; init; }

    public static Books Of(UserData player) => new()
    {
        Coins = player.coin, Stars = player.star, Lives = player.life, Boxes = Laws.CountBoxes(player),
        Items = player.user_item_list.ToImmutableDictionary(static item => (ItemType)item.item_id, static item => item.item_value),
    };
}
