/*
 * Sells a pack of one item for coins and then calls back whoever offered it. Offer looks up the
 * price and goods, opens the popup and hands them to InitPopup, which stores them and fills in the
 * texts. OnClickPurchase works from those stored values: it takes the coins, gives the items,
 * closes the popup and runs the callback. Build has to come before InitPopup, because it supplies
 * the title label.
 */
using System.Globalization;
using Modules;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.Services;
using Velmorra.UI;

namespace Velmorra.Level;

/// <summary>Sells boosters for coins, on the spot.</summary>
public sealed class PopupIngamePurchaseBooster : Popup
{
    public static readonly Template Template = new(nameof(PopupIngamePurchaseBooster), Build);

    readonly Image imageBooster = new("Icon_Hammer", 170, 170) { Y = 80, KeepsAspect = true };
    readonly Label textRewardCount = new(Look.BigCount) { X = 78, Y = 18 };
    readonly Label textBoosterDesc = new(Look.Body) { Y = -84, Width = 470, Height = 100 };
    readonly Button buttonPurchase = new(Look.Green) { Icon = "Icon_Coin" };
    /// <summary>
    /// Belongs to the frame, so it is null until Build has made that frame.
    /// </summary>
    Label textTitle = null!;
    ItemType itemType;
    int rewardCount, coinAmount;
    Action? onPurchaseSuccess;

    /// <summary>Opens the popup for a row of the coin shop's table. False if that row has nothing to sell.</summary>
    public static bool Offer(ShopCoin row, Action onPurchaseSuccess)
    {
        // Both lookups come before the popup opens, so a row without a sale or with no reward
        // shows nothing. Of several rewards in the group the first is sold.
        if (SpecDataManager.Instance.GetCoinShopData(row) is not { } sale
            || SpecDataManager.Instance.GetRewardDataList(sale.reward_group_id) is not [var goods, ..]) return false;
        var popup = (PopupIngamePurchaseBooster)PopupManager.Instance.Open(E_Popup.PopupIngamePurchaseBooster);
        popup.InitPopup((ItemType)goods.item_id, goods.reward_count, sale.Price, onPurchaseSuccess);
        return true;
    }

    public void InitPopup(ItemType itemType, int rewardCount, int coinAmount, Action? onPurchaseSuccess)
    {
        (this.itemType, this.rewardCount, this.coinAmount, this.onPurchaseSuccess) = (itemType, rewardCount, coinAmount, onPurchaseSuccess);
        // Both tests read the field itemType, so it must be assigned before them. An item outside
        // both ranges leaves popupName as it was.
        if (IsPreBooster) popupName = "PopupPurchaseBooster_" + EnumConverter.ToLogName(itemType);
        else if (IsIngame) popupName = "PopupPurchaseItem_" + EnumConverter.ToLogName(itemType);
        AppEventManager.OnPopupOpenCheck();
        textTitle.Term = "Booster_Name_" + GetBoosterName(itemType);
        textRewardCount.Text = string.Create(CultureInfo.InvariantCulture, $"x{rewardCount}");
        GameUtils.GetThousandCommaText(buttonPurchase.Label, coinAmount);
        imageBooster.Show(MNRes.GetRewardSprite(itemType));
        textBoosterDesc.Term = $"Popup_Purchase_{itemType}";
    }

    /// <summary>
    /// The names must match the ends of the "Booster_Name_" terms. Items in the in-game range take
    /// the name of their Booster.Type, and anything not listed falls back to "Darts".
    /// </summary>
    public static string GetBoosterName(ItemType type) => type switch
    {
        ItemType.PreBoosterHBomb or ItemType.PreBoosterSimpleBomb or ItemType.PreBoosterRainbow => type.ToString(),
        >= ItemType.BoosterHammer and <= ItemType.BoosterShuffle => EnumConverter.ToBoosterType(type).ToString(),
        _ => "Darts",
    };

    /// <summary>
    /// This range and the next go by the numbers of ItemType, so an entry added between the two
    /// ends counts as a booster of that kind.
    /// </summary>
    bool IsPreBooster => itemType is >= ItemType.PreBoosterHBomb and <= ItemType.PreBoosterRainbow;
    bool IsIngame => itemType is >= ItemType.BoosterHammer and <= ItemType.BoosterShuffle;

    /// <summary>Buys the boosters. A player who lacks the coins is offered some, and the popup stays open.</summary>
    public void OnClickPurchase()
    {
        // With 70 coins and a price of 100 the rest is -30, so 30 coins are offered and the player
        // has to press again afterwards. Having exactly the price gives 0 and goes through.
        int rest = PlayerDataManager.Coin - coinAmount;
        if (rest < 0)
        {
            LevelNeeds.Shop.OfferCoins(-rest);
            return;
        }
        // Paying and receiving stay between the start and the end of one transaction, so the event
        // manager gets them as a pair.
        AppEventManager.StartTransaction();
        PlayerDataManager.ConsumeCoin(coinAmount, ConsumeBy.BuyBooster,
            IsIngame ? "IngameItem" : "PreBooster", ((int)itemType).ToString(CultureInfo.InvariantCulture));
        PlayerDataManager.GainItem(itemType, rewardCount, EarnedBy.PurchaseByCoin, "PurchaseByCoin", IsIngame ? "ingame" : "PopupReady");
        AppEventManager.EndTransaction();
        // The callback runs after closing because it may choose a booster straight away, and the
        // wait for a tap on a cell ignores presses while a popup is open.
        var bought = onPurchaseSuccess;
        OnPopupClose();
        bought?.Invoke();
    }

    static SceneObject Build()
    {
        var popup = new PopupIngamePurchaseBooster();
        popup.buttonPurchase.Clicked = popup.OnClickPurchase;
        var rays = new Image("Fx_Rays", 420, 420) { Y = 80, Color = Color.Hex(0xffe08a), Alpha = 0.6f };
        var coins = CoinPanel.Build(null);
        (coins.Anchors, coins.X, coins.Y) = (Anchors.TopLeft, 84, -30);
        var frame = new PopupFrame(popup, PopupFrame.Medium, 590)
        {
            HasCross = true,
            Content = { rays, coins, popup.imageBooster, popup.textRewardCount, popup.textBoosterDesc },
            Buttons = { popup.buttonPurchase },
        };
        // InitPopup writes to this label, so leaving it unset would make the first offer fail.
        popup.textTitle = frame.Title;
        return frame;
    }
}
