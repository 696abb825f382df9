using Velmorra.Data;

namespace Velmorra.Shop;

/// <summary>
/// An offer's popup that can promise extras when it opens in a level, or when the player lacks lives. Each opening starts without extras.
/// </summary>
public interface IOfferPopup
{
    /// <summary>Shows that a purchase also brings extra moves for the current level.</summary>
    void ActivateFreeMoveNode();

    /// <summary>Adds extras to the product's own goods. The popup shows only the unlimited lives among the extras.</summary>
    void SetAdditionalRewardInfos(IReadOnlyList<(ItemType type, int amount)> rewardInfos);
}
