using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.Services;
using Velmorra.UI;

namespace Velmorra.Shop;

/// <summary>The shop that opens over a level, or wherever coins are missing: a few products first, all of them on request.</summary>
public sealed class PopupShop : Popup
{
    public static readonly Template Template = new(nameof(PopupShop), Build);

    readonly Label missing = new(Look.Body with { Size = 24 }) { Anchors = Anchors.TopEdge, Margins = new(200, -70, 20, 6) };
    readonly Rect btnMore = new(0, 96);
    readonly ShopShelf shelf;
    int needCoinCount;

    PopupShop()
    {
        btnMore.Children.Add(new Button(Look.Blue, 300, 88) { Label = { Term = "Shop_More" }, Clicked = OnClickMore });
        shelf = new(isLobbyTab: false, last: btnMore) { Margins = new(0, 0, 0, 78) };
    }

    /// <param name="needCoinCount">How many coins the player lacks for something else; 0 if none.</param>
    public void Init(bool isFold, int needCoinCount)
    {
        this.needCoinCount = Math.Abs(needCoinCount);
        btnMore.Active = isFold;
        missing.Text = this.needCoinCount == 0 ? "" : string.Format(Texts.Culture, Texts.Get("Shop_NoCoins_Desc"), this.needCoinCount);
        shelf.Show(isFold);
        shelf.SlideIn();
    }

    public void OnClickMore() => Init(isFold: false, needCoinCount);

    protected override void OnWake()
    {
        base.OnWake();
        ShopStart.Store.Purchased += OnPurchased;
    }

    protected override void OnDestroy() => ShopStart.Store.Purchased -= OnPurchased;

    /// <summary>
    /// Updates the products after a purchase. For example, the monthly pass disappears from the shop once the player has it.
    /// </summary>
    void OnPurchased((InAppID Product, string Place) sale)
    {
        if (PopupManager.Instance.IsOpen(this)) shelf.Show(btnMore.Active);
    }

    public override void OnPopupOpen() => AppEventManager.OnPopupOpenCheck();

    static SceneObject Build()
    {
        var popup = new PopupShop();
        var coins = CoinPanel.Build(null);
        (coins.Anchors, coins.X, coins.Y) = (Anchors.TopLeft, 96, -34);
        return new PopupFrame(popup, PopupFrame.Wide, 1080)
        {
            HasCross = true,
            Title = { Term = "Lobby_Tab_Shop" },
            Content = { coins, popup.missing, popup.shelf },
        };
    }
}
