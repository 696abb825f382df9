using Velmorra.Data;
using Velmorra.Engine.UI;
using Velmorra.Lobby;

namespace Velmorra.Shop;

/// <summary>The lobby's shop page: all products, fresh each time it comes into view.</summary>
public sealed class MNShop : Rect
{
    readonly ShopShelf shelf = new(isLobbyTab: true) { Margins = new(28, 140, 28, 118) };

    public MNShop()
    {
        Anchors = Anchors.Fill;
        Children.Add(WaitingPage.Background());
        Children.Add(shelf);
        shelf.Show(isFold: false);
    }

    protected override void OnRunningChanged()
    {
        ShopStart.Store.Purchased -= OnPurchased;
        if (!IsRunning) return;
        ShopStart.Store.Purchased += OnPurchased;
        shelf.Show(isFold: false);
    }

    /// <summary>Updates the products after any purchase: what was bought may be sold out now.</summary>
    void OnPurchased((InAppID Product, string Place) sale) => shelf.Show(isFold: false);
}
