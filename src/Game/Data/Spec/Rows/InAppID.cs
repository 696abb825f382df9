/*
 * Names the store's products; None comes first and so is the default, which SpecShop.InAppID
 * treats as not found yet.
 */
namespace Velmorra.Data;

/// <summary>The products of the store.</summary>
public enum InAppID
{
    None,
    CoinPackage1, CoinPackage2, CoinPackage3, CoinPackage4, CoinPackage5,
    Coin_1, Coin_2, Coin_3, Coin_4, Coin_5, Coin_6,
    VIPPass,
    CoinPackage0,
    WarmWelcomeBundle,
    DontGiveUpBundle1, DontGiveUpBundle2,
    HardLevelBundle,
    WeekendBundle,
    CoinPackage6,
    HardLevelBundle_VIP,
    EpisodeClearBundle,
}
