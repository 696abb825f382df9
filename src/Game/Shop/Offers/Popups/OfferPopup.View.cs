using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using Velmorra.Framework;

namespace Velmorra.Shop;

/// <summary>
/// What an offer's popup looks like: a scene with the game's heroine on top of a panel with the goods, and the price below.
/// </summary>
public abstract partial class OfferPopup
{
    const float PanelHeight = 560;

    readonly OfferGoods goods = new();
    readonly SaleTimer txtTimer = new() { Anchors = Anchors.Top, X = -188, Y = OfferScene.SceneHeight - 56 };
    readonly StorePriceText priceText = new();
    readonly OfferNote objFreeMoveInfoInGames = new("Disc_Moves"), objInfiniteLife = new("Icon_LifeUnlimited");
    OfferScene[] scenes = [];

    /// <summary>Shows the product, and hides the extras that an earlier opening promised.</summary>
    void Show()
    {
        Object.Y = -OfferScene.SceneHeight / 2;
        for (int i = 0; i < scenes.Length; i++) scenes[i].Active = i == Variant;
        txtTimer.Active = IsTimed;
        objFreeMoveInfoInGames.Active = objInfiniteLife.Active = false;
        if (specShopData == null) return;
        priceText.SetSpecData(specShopData);
        txtTimer.Product = specShopData.InAppID;
        goods.Show(specShopData);
    }

    private protected static PopupFrame Build(OfferPopup popup, string title, Skin ribbon, params OfferScene[] scenes)
    {
        popup.scenes = scenes;
        popup.goods.Children.Add(popup.objFreeMoveInfoInGames);
        popup.goods.Children.Add(popup.objInfiniteLife);
        var frame = new PopupFrame(popup, PopupFrame.Wide, PanelHeight)
        {
            HasCross = true,
            Ribbon = ribbon,
            Title = { Term = title },
            Content = { popup.goods },
            Buttons = { new Button(Look.Green) { Clicked = popup.OnClickBuyItem, Components = { popup.priceText } } },
        };
        foreach (var scene in scenes)
        {
            frame.Children.Add(scene);
            scene.SiblingIndex = 0;
        }
        frame.Children.Add(popup.txtTimer);
        return frame;
    }
}
