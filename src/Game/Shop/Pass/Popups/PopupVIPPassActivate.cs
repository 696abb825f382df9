using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Framework;
using Velmorra.Services;
using Velmorra.UI;

namespace Velmorra.Shop;

/// <summary>Sells the pass: what its owner gets this month, how long that is, and what it costs.</summary>
public sealed partial class PopupVIPPassActivate : Popup
{
    SceneObject? objActive;
    Popup? prePopup;
    IReadOnlyList<(ItemType Type, int Amount)> additionalRewardInfos = [];

    /// <param name="obj">The object that offered the pass, for example its card in the shop. It is hidden once the pass is bought.</param>
    /// <param name="isActivatedFreeMoveInfo">Whether a purchase also brings the extra moves that the popup below offers.</param>
    /// <param name="additionalRewardInfos">What a purchase brings here besides the pass.</param>
    /// <param name="prePopup">The popup in which the pass was offered; null for the shop and the track.</param>
    public void Init(SceneObject? obj = null, bool isActivatedFreeMoveInfo = false,
        IReadOnlyList<(ItemType, int)>? additionalRewardInfos = null, Popup? prePopup = null)
    {
        (objActive, this.prePopup, this.additionalRewardInfos) = (obj, prePopup, additionalRewardInfos ?? []);
        if (SpecDataManager.Instance.GetShopData(InAppID.VIPPass) is { } product) txtPrice.SetSpecData(product);
        ShowNotes(isActivatedFreeMoveInfo, UnlimitedSeconds);
        ShowGifts();
    }

    int UnlimitedSeconds => additionalRewardInfos.Where(static extra => extra.Type == ItemType.LifeUnlimitedSec).Sum(static extra => extra.Amount);

    public override void OnPopupOpen() => AppEventManager.OnPopupOpenCheck();

    public void OnClickSeasonPass()
    {
        if (!PlayerDataManager.IsSeasonPass && SpecDataManager.Instance.GetShopData(InAppID.VIPPass) is { } product)
            Checkout.Pay(txtPrice.Object, product, PopupName, SuccessBuyItem, UnlimitedSeconds > 0 ? [(ItemType.LifeUnlimitedSec, UnlimitedSeconds)] : null);
    }

    /// <summary>Reports the purchase and thanks for it. The player has the pass already.</summary>
    void SuccessBuyItem()
    {
        AppEventManager.SendAppEventSeasonPassActive("vip_pass", MNTimer.GetSeasonPassTime(), CheckPopup(), PlayerDataManager.SeasonPass);
        if (objActive.OrNone() is { } shown) shown.Active = false;
        var waiting = Checkout.Dismiss(this);
        if (SceneControlManager.IsIn(E_SCENE.Game))
        {
            PopupManager.Instance.Open(E_Popup.PopupShopPurchaseOK_VIPPass, waiting);
            return;
        }
        PopupManager.Instance.DeleteAllPopup();
        ((PopupShopPurchaseOK)PopupManager.Instance.Open(E_Popup.PopupShopPurchaseOK, waiting)).Init([], isLobbyTab: false, isSeasonPass: true);
    }

    /// <summary>Where the pass was bought, as reports name it.</summary>
    string CheckPopup() => prePopup switch { null => "shop", { type: E_Popup.PopupMoreLives } => "morelive_popup", _ => "continue_popup" };
}
