namespace Velmorra.Data;

/// <summary>Unlimited lives and pre-boosters, held as the Unix second at which they run out.</summary>
public static partial class PlayerDataManager
{
    const int FromPreBoosterToUnlimited = ItemType.PreBoosterHBombUnlimitedSec - ItemType.PreBoosterHBomb;

    public static long RemainUnlimitedLifeSecond => SecondsLeft(ItemType.LifeUnlimitedSec);

    /// <summary>None for everything but a pre-booster.</summary>
    public static ItemType GetUnlimitedType(ItemType itemType) =>
        itemType is >= ItemType.PreBoosterHBomb and <= ItemType.PreBoosterRainbow
            ? itemType + FromPreBoosterToUnlimited
            : ItemType.None;

    /// <summary>Seconds for which a pre-booster is unlimited.</summary>
    public static long GetUnlimitedItemRemainSec(ItemType itemType) => Math.Max(0, UnlimitedUntil(itemType) - Now);

    static long SecondsLeft(ItemType unlimited) => Math.Max(0, GetItemCount(unlimited) - Now);

    static long UnlimitedUntil(ItemType itemType) =>
        GetUnlimitedType(itemType) is not ItemType.None and var unlimited ? GetItemCount(unlimited) : 0;

    public static bool IsUnlimited(ItemType itemType) =>
        itemType is >= ItemType.LifeUnlimitedSec and <= ItemType.PreBoosterRainbowUnlimitedSec;
}
