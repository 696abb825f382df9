using Velmorra.Data;
using Velmorra.Framework;
using Velmorra.Net;

namespace Velmorra.Shop;

/// <summary>The rules of an offer: when its popup opens by itself, where else it is shown, and for how long.</summary>
public abstract class BundleInfoBase
{
    /// <summary>The product that the offer sells to this player.</summary>
    public abstract InAppID InAppId { get; }

    /// <summary>Whether the offer's popup may open by itself now.</summary>
    public abstract bool NeedToShowBundlePopup();

    /// <summary>Opens the offer's popup. Most of these popups then don't open by themselves for a while.</summary>
    public abstract Popup ShowPopup();

    /// <summary>Whether the offer may be shown in the lobby and below other popups now.</summary>
    public virtual bool NeedToShowBanner() => false;

    /// <summary>Whether the shop may list the offer now.</summary>
    public virtual bool NeedToShowShop() => false;

    /// <summary>Seconds until the offer ends; -1 if it has no timer of its own.</summary>
    public virtual double GetTimer() => -1;

    protected SpecShop? Product => SpecDataManager.Instance.GetShopData(InAppId);

    protected static DateTime UtcNow => PlayerNeeds.Clock.GetUtcNow().UtcDateTime;

    protected static bool IsOn(string option, int defaultData = 1) => OptionDataManager.GetOptionFromSpec_Int(option, defaultData) != 0;

    /// <summary>Whether the player may see an offer. While an A/B test runs, its groups see different ones.</summary>
    protected static bool IsAllowed(Func<bool> isActivated) => !ABTest.ShopTest.IsABTestRunning() || isActivated();
}
