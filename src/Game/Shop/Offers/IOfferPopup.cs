using Velmorra.Data;

namespace Velmorra.Shop;

/// <summary>
/// An offer's popup that can promise extras where it is opened in a level or for want of lives. Each opening starts without them.
/// </summary>
public interface IOfferPopup
{
    /// <summary>Tells that a purchase also brings extra moves for the current level.</summary>
    void ActivateFreeMoveNode();

    /// <summary>Sets what a purchase brings besides the product's own goods. Of this only unlimited lives are shown.</summary>
    void SetAdditionalRewardInfos(IReadOnlyList<(ItemType type, int amount)> rewardInfos);
}
