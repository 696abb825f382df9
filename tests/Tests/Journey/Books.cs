using System.Collections.Immutable;
using Velmorra.Data;

namespace Velmorra.Tests.Journey;

/// <summary>
/// What the player must own in one saved record, calculated from all gains and costs that the game has reported. Each saved record
/// has books of its own.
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
    /// Keys of all gifts, prizes and purchases that the record has ever had. The record itself forgets old ones: <see
    /// cref="Receipts"/> has the keys that it still knows.
    /// </summary>
    public ImmutableHashSet<string> Gifts { get; init; } = [];
    public ImmutableHashSet<string> Receipts { get; init; } = [];

    /// <summary>Whether a level was won whose coins haven't come yet.</summary>
    public bool IsWinUnpaid { get; init; }

    /// <summary>What was wrong with the record when it was last saved. The ledger reports the same fault only once.</summary>
    public string? Fault { get; init; }

    public static Books Of(UserData player) => new()
    {
        Coins = player.coin, Stars = player.star, Lives = player.life, Boxes = Laws.CountBoxes(player),
        Items = player.user_item_list.ToImmutableDictionary(static item => (ItemType)item.item_id, static item => item.item_value),
    };
}
