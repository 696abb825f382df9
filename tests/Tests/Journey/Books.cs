using System.Collections.Immutable;
using Velmorra.Data;

namespace Velmorra.Tests.Journey;

/// <summary>What a record has to hold, by all that was ever reported of it. Where another record takes its place, that one brings its own.</summary>
sealed record Books
{
    public int Coins { get; init; }
    public int Stars { get; init; }
    public int Lives { get; init; }
    public ImmutableDictionary<ItemType, long> Items { get; init; } = ImmutableDictionary<ItemType, long>.Empty;

    /// <summary>Boxes that jobs led to, and that were opened.</summary>
    public int Boxes { get; init; }

    /// <summary>Of the pass, in all months.</summary>
    public ImmutableHashSet<string> Steps { get; init; } = [];

    /// <summary>What came from outside, ever; and what of it the record itself remembers.</summary>
    public ImmutableHashSet<string> Gifts { get; init; } = [];
    public ImmutableHashSet<string> Receipts { get; init; } = [];

    /// <summary>A level is won, and its coins are still to come.</summary>
    public bool IsWinUnpaid { get; init; }

    /// <summary>What is known to be wrong with it is told once.</summary>
    public string? Fault { get; init; }

    public static Books Of(UserData player) => new()
    {
        Coins = player.coin, Stars = player.star, Lives = player.life, Boxes = Laws.CountBoxes(player),
        Items = player.user_item_list.ToImmutableDictionary(static item => (ItemType)item.item_id, static item => item.item_value),
    };
}
