/*
 * Fill hands one instance and several delegates to the hooks of the level, the player's data and
 * the home screen, whose calls then reach purchases, offers and popups here.
 */
using Velmorra.Data;
using Velmorra.Framework;
using Velmorra.Level;
using Velmorra.Lobby;
using Velmorra.UI;

namespace Velmorra.Shop;

/// <summary>Connects the shop with the parts of the game that can't call it directly.</summary>
public sealed class ShopStart : ILevelShop, IPlayerStore
{
    /// <summary>The store in which the player buys things for real money.</summary>
    public static IStore Store { get; set; } = new TestStore();

    public static void Fill()
    {
        var shop = new ShopStart();
        (LevelNeeds.Shop, PlayerNeeds.Store) = (shop, shop);
        // Both properties get the same store, so code that swaps the store has to set the two
        // together.
        SpecNeeds.Store = Store = new TestStore();
        HomeNeeds.BuildShop = static () => new MNShop();
        // This adds where the lines around it assign, so a second call of Fill would add a second
        // banner.
        HomeNeeds.LeftButtons.Add(static () => new BundleBannerContainer());
        HomeSteps.Offers = HomeOffers.OpenBundlePopup;
        HomeSteps.WarmWelcome = HomeOffers.ShowWarmBundle;
        HomeSteps.EpisodeOffer = HomeOffers.OpenEpisodeOffer;
        // Gives -1 if the product has no bundle info.
        MNTimer.OfferSeconds = static product => BundleInfoManager.Instance.GetBundleInfo(product)?.GetTimer() ?? -1;
        PassAtHome.Fill();
    }

    public void GrantLeftovers() => Purchase.GrantLeftovers();

    public void OfferCoins(int missing) => ((PopupShop)PopupManager.Instance.Open(E_Popup.PopupShop)).Init(isFold: true, missing);

    /// <summary>
    /// False means that nothing was shown and "closed" won't be called, so the caller must go on by
    /// itself.
    /// </summary>
    public bool OfferLastChance(Action<bool> closed)
    {
        var offer = BundleInfoManager.Instance.GetBundleInfo<DontGiveUpBundleInfo>();
        if (!offer.NeedToShowBundlePopup()) return false;
        offer.ShowPopup(closed);
        return true;
    }

    public void ShowOffers(Popup popup, bool grantsMoves) => BottomPackContainer.Hang(popup, grantsMoves);

    public void OfferLives() => ((PopupMoreLives)PopupManager.Instance.Open(E_Popup.PopupMoreLives)).Init();
}
