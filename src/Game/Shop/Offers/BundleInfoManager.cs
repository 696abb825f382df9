using Velmorra.Data;
using Velmorra.Framework;

namespace Velmorra.Shop;

/// <summary>All offers with rules of their own. They read their options once, so the tables have to be there before it wakes.</summary>
public sealed class BundleInfoManager : SceneSingleton<BundleInfoManager>
{
    readonly BundleInfoBase[] bundleInfos =
    [
        new CoinPackage6Info(), new DontGiveUpBundleInfo(), new EpisodeClearBundleInfo(), new HardLevelBundleInfo(), new WeekendBundleInfo(), new WelcomeBundleInfo(),
    ];

    public T GetBundleInfo<T>() where T : BundleInfoBase => bundleInfos.OfType<T>().First();

    /// <summary>Null for a product that isn't offered at present, or is sold at any time.</summary>
    public BundleInfoBase? GetBundleInfo(InAppID inAppID) => Array.Find(bundleInfos, info => info.InAppId == inAppID);
}
