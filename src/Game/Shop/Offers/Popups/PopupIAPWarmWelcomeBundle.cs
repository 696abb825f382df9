using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Graphics;

namespace Velmorra.Shop;

/// <summary>The offer that welcomes a new player. It can be bought once.</summary>
public sealed class PopupIAPWarmWelcomeBundle : OfferPopup
{
    public static readonly Template Template = new(nameof(PopupIAPWarmWelcomeBundle),
        static () => Build(new PopupIAPWarmWelcomeBundle(), "Offer_Welcome_Title", Look.PinkRibbon,
            new OfferScene("Offer_Welcome_Front", "Cheer", Sprites.Get("Offer_Welcome"))));

    protected override InAppID Product => InAppID.WarmWelcomeBundle;
}
