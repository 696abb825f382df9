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
        if (IsRunning) shelf.Show(isFold: false);
    }
}
