using Velmorra.Data;
using Velmorra.Framework;
using Velmorra.Net;

namespace Velmorra.Shop;

/// <summary>When an offer comes up by itself, where it may stand meanwhile, and how long.</summary>
public abstract class BundleInfoBase
{
    /// <summary>What it sells to the present player.</summary>
    public abstract InAppID InAppId { get; }

    /// <summary>Whether its popup may come up by itself now.</summary>
    public abstract bool NeedToShowBundlePopup();

    /// <summary>Opens its popup, after which it rests for a while.</summary>
    public abstract Popup ShowPopup();

    /// <summary>Whether it may stand in the lobby and under other popups meanwhile.</summary>
    public virtual bool NeedToShowBanner() => false;

    /// <summary>Whether the shop may list it.</summary>
    public virtual bool NeedToShowShop() => false;

    /// <summary>The seconds that it still stands; -1 if it doesn't count them itself.</summary>
    public virtual double GetTimer() => -1;

    protected SpecShop? Product => SpecDataManager.Instance.GetShopData(InAppId);

    protected static DateTime UtcNow => PlayerNeeds.Clock.GetUtcNow().UtcDateTime;

    protected static bool IsOn(string option, int defaultData = 1) => OptionDataManager.GetOptionFromSpec_Int(option, defaultData) != 0;

    /// <summary>A running trial takes some offers from one group.</summary>
    protected static bool IsAllowed(Func<bool> isActivated) => !ABTest.ShopTest.IsABTestRunning() || isActivated();
}
