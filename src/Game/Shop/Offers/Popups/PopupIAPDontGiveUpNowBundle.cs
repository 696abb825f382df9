using System.Globalization;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Graphics;
using Velmorra.Framework;

namespace Velmorra.Shop;

/// <summary>The offer to a player who gives up a lost level, as a small or a big pack. A player who buys it plays on.</summary>
public sealed class PopupIAPDontGiveUpNowBundle : OfferPopup, ILastOffer
{
    public static readonly Template Template = new(nameof(PopupIAPDontGiveUpNowBundle), static () => Build(
        new PopupIAPDontGiveUpNowBundle(), "Offer_GoOn_Title", Look.BlueRibbon,
        new OfferScene("Offer_GoOn_Front", "Plead", Sprites.Get("Offer_GoOn")), new OfferScene("Offer_GoOnBig_Front", "Cheer", Sprites.Get("Offer_GoOnBig"))));

    bool isBought;

    public event Action<bool>? OnCustomPopupClose;

    static DontGiveUpBundleInfo Rule => BundleInfoManager.Instance.GetBundleInfo<DontGiveUpBundleInfo>();

    protected override InAppID Product => Rule.InAppId;
    protected override int Variant => Rule.CurrentBundleIndex;

    /// <summary>Closing the offer gives up the level.</summary>
    protected override bool IsCostly => true;

    /// <summary>It is the player's own tap that opens the offer, by giving up. Whoever means it needn't wait.</summary>
    public override void OnOpenAnimationStart() => ListenAnew();

    public override void OnPopupOpen()
    {
        isBought = false;
        // If the popup was removed without closing the last time, its old listeners are still there.
        OnCustomPopupClose = null;
        popupName = string.Create(CultureInfo.InvariantCulture, $"{E_Popup.IAP_DontGiveUpNow}_{Variant + 1}");
        base.OnPopupOpen();
        ActivateFreeMoveNode();
    }

    protected override void OnBought() => isBought = true;

    protected override void OnPopupClosed()
    {
        var tell = OnCustomPopupClose;
        OnCustomPopupClose = null;
        tell?.Invoke(isBought);
    }
}
