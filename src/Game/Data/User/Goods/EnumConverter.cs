/*
 * Converts by arithmetic on enum values, so Booster.Type has to count from 0 in the same order as
 * the items from First to Last; only the report names are listed one by one.
 */
using Module_3Match;

namespace Velmorra.Data;

/// <summary>Turns boosters of the board into the player's items and back, and names items for reports.</summary>
public static class EnumConverter
{
    const ItemType First = ItemType.BoosterHammer;
    const ItemType Last = ItemType.BoosterShuffle;

    /// <summary>
    /// Throws where BoosterTypeToRewardType returns None, for callers that can't go on without an
    /// item.
    /// </summary>
    public static ItemType ToItemType(Booster.Type boosterType) =>
        BoosterTypeToRewardType(boosterType) is not ItemType.None and var item
            ? item
            : throw new ArgumentOutOfRangeException(nameof(boosterType), boosterType, null);

    /// <summary>
    /// Adds the booster's number to First, so 0 gives BoosterHammer. The check keeps undefined
    /// numbers from turning into unrelated items.
    /// </summary>
    public static ItemType BoosterTypeToRewardType(Booster.Type boosterType) =>
        Enum.IsDefined(boosterType) ? First + (int)boosterType : ItemType.None;

    public static Booster.Type ToBoosterType(ItemType itemType) => itemType is >= First and <= Last
        ? (Booster.Type)(itemType - First)
        : throw new ArgumentOutOfRangeException(nameof(itemType), itemType, null);

    /// <summary>
    /// Pre-boosters have names here too, though ToBoosterType rejects them.
    /// </summary>
    public static string ToLogName(ItemType itemType) => itemType switch
    {
        ItemType.PreBoosterHBomb => "Rocket",
        ItemType.PreBoosterSimpleBomb => "TNT",
        ItemType.PreBoosterRainbow => "Discoball",
        ItemType.BoosterHammer => "Hammer",
        ItemType.BoosterHBomb => "Darts",
        ItemType.BoosterVBomb => "Roller",
        ItemType.BoosterShuffle => "Shuffle",
        _ => throw new ArgumentOutOfRangeException(nameof(itemType), itemType, null),
    };
}
