/*
 * Shows the shop and its popups over a lobby with a sample player. Home sets the spending tier,
 * builds the lobby and hands the scene's action to an Acting component, so the popup is opened by
 * that component and not while the lobby is being built. The actions work on the shared managers,
 * which is why they set up what they depend on themselves.
 */
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Framework;
using Velmorra.Level;
using Velmorra.Lobby;
using Velmorra.Shop;

namespace Velmorra.Gallery;

/// <summary>The shop, and the popups that sell lives, confirm a purchase or say that it failed.</summary>
static class ShopScenes
{
    public static readonly GalleryScene[] Scenes =
    [
        .. new[] { 0, 3, 5 }.Select(static lives => new GalleryScene($"shop/lives {lives}",
            () => Home(static () => LevelNeeds.Shop.OfferLives(), lives)) { After = 2 }),
        new("shop/lives unlimited", () => Home(static () =>
        {
            // GainItem adds to what is there, so the count is cleared first; otherwise time left
            // from another scene could add to the 1800 seconds.
            PlayerDataManager.SetItemCount(ItemType.LifeUnlimitedSec, 0);
            PlayerDataManager.GainItem(ItemType.LifeUnlimitedSec, 1800, EarnedBy.Default, "", "");
            LevelNeeds.Shop.OfferLives();
        }, lives: 0)) { After = 2 },
        new("shop/life back", () => Home(WaitForLife, lives: 0)) { After = 2 },
        .. Enumerable.Range(0, SpecDataManager.SpendingTiers).Select(static tier => new GalleryScene($"shop/page {tier}",
            () => Home(static () => UIManagerLobby.Instance.OnClickShop(), tier: tier)) { After = 2 }),
        .. Enumerable.Range(0, SpecDataManager.SpendingTiers).Select(static tier => new GalleryScene($"shop/short {tier}",
            () => Home(static () => LevelNeeds.Shop.OfferCoins(250), tier: tier)) { After = 3 }),
        new("shop/all", () => Home(static () => Open(E_Popup.PopupShop, static (PopupShop shop) => shop.OnClickMore()))) { After = 3 },
        new("shop/store", () => Home(static () => ShopStart.Store.Buy(InAppID.CoinPackage2, "", static () => { }, static () => { }))) { After = 2 },
        .. new[] { 206, 201, 205 }.Select(static group => new GalleryScene($"shop/bought {group}", () => Home(() => ShowBought(group))) { After = 2 }),
        new("shop/failed", () => Home(static () => PopupManager.Instance.Open(E_Popup.PopupShopPurchaseFail))) { After = 2 },
    ];

    static void WaitForLife()
    {
        // The popup has to be open before the life arrives: the scene is about lives going from 0
        // to 1 under an open popup.
        LevelNeeds.Shop.OfferLives();
        PlayerDataManager.SetLife(1);
    }

    static void ShowBought(int rewardGroup)
    {
        // The same list is given to the player and shown in the popup, so both agree on what was
        // bought.
        var goods = SpecDataManager.Instance.GetRewardDataList(rewardGroup);
        PlayerDataManager.GetSaveItems(goods, EarnedBy.Test, "", "");
        Open(E_Popup.PopupShopPurchaseOK, (PopupShopPurchaseOK popup) => popup.Init(goods, isLobbyTab: false));
    }

    static void Open<T>(E_Popup type, Action<T> fill) where T : Popup => fill((T)PopupManager.Instance.Open(type));

    static SceneObject Home(Action open, int lives = 5, int tier = 0)
    {
        // Written for each scene, also with the default 0, so that a tier chosen by an earlier
        // scene doesn't carry over into this one.
        PlayerDataManager.user_pu_tier = tier;
        var root = LobbyScenes.Home(new UserData { gid = 12, coin = 1250, star = 3, life = lives });
        root.Components.Add(new Acting(open));
        return root;
    }
}
