using System.Globalization;
using Velmorra.Data;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.Level;
using Velmorra.Services;
using Velmorra.UI;

namespace Velmorra.Shop;

/// <summary>A popup that offers a pack of goods at a certain moment. The game's heroine presents it.</summary>
public abstract partial class OfferPopup : Popup, IOfferPopup
{
    SpecShop? specShopData;
    IReadOnlyList<(ItemType type, int amount)> additionalRewardInfos = [];

    protected abstract InAppID Product { get; }

    /// <summary>The index of the picture that is shown on top of the offer.</summary>
    protected virtual int Variant => 0;
    protected virtual bool IsTimed => false;

    public override void OnPopupOpen()
    {
        AppEventManager.OnPopupOpenCheck();
        specShopData = SpecDataManager.Instance.GetShopData(Product);
        additionalRewardInfos = [];
        Show();
    }

    public void ActivateFreeMoveNode() => objFreeMoveInfoInGames.Show(
        Texts.Get("Offer_MoreMoves"), string.Create(CultureInfo.InvariantCulture, $"+{PopupGameContinue.GetContinueInfo().extra_move}"));

    public void SetAdditionalRewardInfos(IReadOnlyList<(ItemType type, int amount)> rewardInfos)
    {
        additionalRewardInfos = rewardInfos;
        int seconds = rewardInfos.Where(static extra => extra.type == ItemType.LifeUnlimitedSec).Sum(static extra => extra.amount);
        if (seconds > 0)
            objInfiniteLife.Show(string.Format(Texts.Culture, Texts.Get("Offer_MoreLives"), RewardItem.AmountText(ItemType.LifeUnlimitedSec, seconds)));
    }

    public void OnClickBuyItem()
    {
        if (specShopData != null) Checkout.Buy(Object, specShopData, PopupName, seller: this, additionalRewardInfos, OnBought);
    }

    /// <summary>Called when the pack was bought, before the popup closes.</summary>
    protected virtual void OnBought() { }
}
