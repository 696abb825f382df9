using Velmorra.Data;

namespace Velmorra.Shop;

/// <summary>An offer that brings more in some places than in others. Each opening begins without that.</summary>
public interface IOfferPopup
{
    /// <summary>Says that the level goes on with it.</summary>
    void ActivateFreeMoveNode();

    /// <summary>What is granted besides the pack. Unlimited lives are mentioned.</summary>
    void SetAdditionalRewardInfos(IReadOnlyList<(ItemType type, int amount)> rewardInfos);
}
