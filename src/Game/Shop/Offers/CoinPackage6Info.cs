using Velmorra.Data;
using Velmorra.Framework;

namespace Velmorra.Shop;

/// <summary>A pack that the shop lists only for players who have bought something, but not often.</summary>
public sealed class CoinPackage6Info : BundleInfoBase
{
    public override InAppID InAppId => InAppID.CoinPackage6;

    public override bool NeedToShowBundlePopup() => false;

    public override Popup ShowPopup() => throw new NotImplementedException("This pack has no popup");

    public override bool NeedToShowShop() => PlayerDataManager.puTier is >= 1 and <= 3;
}
