using Velmorra.Data;
using Velmorra.Framework;

namespace Velmorra.Shop;

/// <summary>
/// Holds the offers that have rules of their own. Each offer reads its settings only once, so the tables must be loaded first.
/// </summary>
public sealed class BundleInfoManager : SceneSingleton<BundleInfoManager>
{
    readonly BundleInfoBase[] bundleInfos =
    [
        new CoinPackage6Info(), new DontGiveUpBundleInfo(), new EpisodeClearBundleInfo(), new HardLevelBundleInfo(),
        new WeekendBundleInfo(), new WelcomeBundleInfo(),
    ];

    public T GetBundleInfo<T>() where T : BundleInfoBase => bundleInfos.OfType<T>().First();

    /// <summary>
    /// The rules of the offer that sells a product. Null if no offer sells it to this player, or if it is always for sale.
    /// </summary>
    public BundleInfoBase? GetBundleInfo(InAppID inAppID) => Array.Find(bundleInfos, info => info.InAppId == inAppID);
}
