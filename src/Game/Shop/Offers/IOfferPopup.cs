using Velmorra.Data;

namespace Velmorra.Shop;

/// <summary>
/// An offer's popup that can promise extras when it opens in a level, or when the player lacks lives. Each opening starts without extras.
/// </summary>
public interface IOfferPopup
{
    /// <summary>Tells that a purchase also brings extra moves for the current level.</summary>
    void ActivateFreeMoveNode();

    /// <summary>
    /// Sets the extras: what a purchase brings besides the product's own goods. The popup shows only unlimited lives among them.
    /// </summary>
    void SetAdditionalRewardInfos(IReadOnlyList<(ItemType type, int amount)> rewardInfos);
}
