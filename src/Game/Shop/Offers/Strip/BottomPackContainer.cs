using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Animation;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.Level;

namespace Velmorra.Shop;

/// <summary>Shows an offer below a popup, and after each purchase another one.</summary>
/// <param name="grantsMoves">Whether a purchase also brings extra moves for the current level.</param>
/// <param name="extras">What every purchase here brings besides the product's own goods.</param>
sealed class BottomPackContainer(Popup host, bool grantsMoves, IReadOnlyList<(ItemType type, int amount)> extras) : Component
{
    const float initPosY = -160, moveDuration = 0.4f;

    readonly Group canvasGroup = new();
    BottomPack? shown;

    /// <summary>Puts a new offer below a popup that opens, and removes the previous offer.</summary>
    public static void Hang(Popup host, bool grantsMoves, params IReadOnlyList<(ItemType type, int amount)> extras)
    {
        host.Object.GetDown<BottomPackContainer>(inactiveToo: true)?.Object.Destroy();
        var container = new BottomPackContainer(host, grantsMoves, extras);
        host.Object.Children.Add(new Rect(BottomPack.Breadth, BottomPack.Tallness)
        {
            Name = "Offers", Anchors = Anchors.Bottom, Y = -BottomPack.Tallness / 2 - 34, Components = { container.canvasGroup, container },
        });
    }

    protected override void OnWake()
    {
        ShopStart.Store.Purchased += OnPurchased;
        UpdateBottomPacks();
        if (shown == null || host is not PopupGameStart) return;
        canvasGroup.Alpha = 0;
        canvasGroup.FadeTo(1, moveDuration / 2).Unscaled();
        shown.Y = initPosY;
        shown.MoveYTo(0, moveDuration).With(Ease.OutBack).Unscaled();
    }

    protected override void OnDestroy() => ShopStart.Store.Purchased -= OnPurchased;

    void UpdateBottomPacks()
    {
        shown?.Destroy();
        shown = StripChoice.For(host) is { } product ? new(product, host.PopupName, grantsMoves, extras) : null;
        if (shown != null) Object.Children.Add(shown);
    }

    /// <summary>
    /// Shows another offer after each purchase in the game. A closed popup still listens, since it is kept for reuse, but it ignores
    /// purchases.
    /// </summary>
    void OnPurchased((InAppID Product, string Place) sale)
    {
        if (!PopupManager.Instance.IsOpen(host)) return;
        UpdateBottomPacks();
        (host as PopupGameContinue)?.OnPurchaseSuccess(sale.Product, sale.Place);
    }
}
