using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;

namespace Velmorra.Shop;

/// <summary>The lobby's shop page: all products, fresh each time it comes into view.</summary>
public sealed class MNShop : Rect
{
    readonly ShopShelf shelf = new(isLobbyTab: true) { Margins = new(28, 140, 28, 118) };

    public MNShop()
    {
        Anchors = Anchors.Fill;
        Children.Add(new Image(Color.Hex(0xf3c98e)) { Anchors = Anchors.Fill });
        Children.Add(shelf);
        shelf.Show(isFold: false);
    }

    protected override void OnRunningChanged()
    {
        if (IsRunning) shelf.Show(isFold: false);
    }
}
