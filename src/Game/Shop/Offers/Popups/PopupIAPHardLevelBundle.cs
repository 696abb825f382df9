/*
 * Offers the pack that HardLevelBundleInfo currently selects, with a scene to match. Product and
 * Variant ask the rule again on each read, so a reused popup follows a changed choice at its next
 * opening, when the base class shows the goods and switches the scenes.
 */
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;

namespace Velmorra.Shop;

/// <summary>The offer of help before a hard level. Players who often buy something see a bigger pack.</summary>
public sealed class PopupIAPHardLevelBundle : OfferPopup
{
    public static readonly Template Template = new(nameof(PopupIAPHardLevelBundle), static () => Build(
        new PopupIAPHardLevelBundle(), "Offer_Hard_Title", Look.OrangeRibbon, AtBench("Offer_Hard", "Idle"), AtBench("Offer_HardVip", "wink_idle")));

    static BundleInfoBase Rule => BundleInfoManager.Instance.GetBundleInfo<HardLevelBundleInfo>();

    protected override InAppID Product => Rule.InAppId;
    /// <summary>
    /// An index into the scenes in the order the template passes them to Build: 0 is Offer_Hard, 1
    /// is Offer_HardVip.
    /// </summary>
    protected override int Variant => Product == InAppID.HardLevelBundle_VIP ? 1 : 0;

    public override void OnPopupOpen()
    {
        // Set at each opening, since the same popup object can present either pack.
        popupName = Variant == 0 ? "IAP_BraceYourself" : "IAP_BraceYourself_VIP";
        base.OnPopupOpen();
    }

    static OfferScene AtBench(string scenery, string feeling) => new($"{scenery}_Front", feeling, Sprites.Get(scenery))
    {
        Children = { Tool("S1V", -236), Tool("S3", -152), Tool("S4", 152), Tool("Icon_Coin", 236) },
    };

    static Image Tool(string picture, float x) => new(picture, 88, 88) { Anchors = Anchors.Bottom, KeepsAspect = true, X = x, Y = 136 };
}
