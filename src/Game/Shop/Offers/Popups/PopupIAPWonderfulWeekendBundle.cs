/*
 * Supplies the weekend product, title and picture to OfferPopup, which does the rest; being timed,
 * the offer also shows the countdown that OfferPopup keeps hidden for untimed ones.
 */
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Graphics;

namespace Velmorra.Shop;

/// <summary>The weekend's offer, with a picnic as its picture.</summary>
public sealed class PopupIAPWonderfulWeekendBundle : OfferPopup
{
    public static readonly Template Template = new(nameof(PopupIAPWonderfulWeekendBundle),
        static () => Build(new PopupIAPWonderfulWeekendBundle(), "Offer_Weekend_Title", Look.GreenRibbon,
            new OfferScene("Offer_Weekend_Front", "Cheer", Sprites.Get("Offer_Weekend"))));

    protected override InAppID Product => InAppID.WeekendBundle;
    protected override bool IsTimed => true;
}
