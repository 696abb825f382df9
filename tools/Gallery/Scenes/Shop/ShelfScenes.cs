using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Level;
using Velmorra.Lobby;

namespace Velmorra.Gallery;

/// <summary>Special offers that come and go: in the short form of the shop, and in the strip below other popups.</summary>
static class ShelfScenes
{
    static readonly DateTimeOffset wednesday = new(2026, 12, 23, 12, 0, 0, TimeSpan.Zero);

    public static readonly GalleryScene[] Scenes =
    [
        .. new[] { 0, 1, 3 }.Select(static pages => new GalleryScene($"shop/carousel {pages}",
            () => Home(static () => LevelNeeds.Shop.OfferCoins(250), pages)) { After = 4 }),
        .. new[] { 0, 1, 2, 3 }.Select(static offers => new GalleryScene($"shop/strip start {offers}",
            () => Home(static () => PopupGameStart.Open(), offers)) { After = 3 }),
        .. new[] { 1, 2 }.Select(static offers => new GalleryScene($"shop/strip lives {offers}",
            () => Home(static () => LevelNeeds.Shop.OfferLives(), offers, lives: 0)) { After = 3 }),
        new("shop/without coins", static () => Home(static () =>
        {
            TakeCoins();
            UIManagerLobby.Instance.OnClickShop();
        }, 0)) { After = 3 },
        new("shop/strip start without coins", static () => Home(static () =>
        {
            TakeCoins();
            PopupGameStart.Open();
        }, 2)) { After = 3 },
    ];

    /// <summary>Removes the coins from all packs that hold other goods too. No pack is without coins yet, but it must look right.</summary>
    public static void TakeCoins()
    {
        foreach (int shopId in SpecDataManager.Instance.GetShopPriorities(isFold: false, 0))
            if (SpecDataManager.Instance.GetShopData(shopId) is { } product
                && SpecDataManager.Instance.GetRewardDataList(product.reward_group_id) is [{ IsCoin: true }, _, ..] goods)
                SpecDataManager.Instance.specData.reward!.Remove(goods[0]);
    }

    /// <summary>
    /// The lobby with up to three special offers: the welcome pack, then that for weekends, then that for a finished room.
    /// </summary>
    static SceneObject Home(Action open, int offers, int lives = 5)
    {
        PlayerNeeds.Clock = new Standing(wednesday.AddDays(offers > 1 ? 3 : 0));
        var root = LobbyScenes.Home(new UserData { gid = 21, coin = 1250, star = 3, life = lives });
        if (offers == 0) LocalUserDataManager.UpdateShopPurchaseData((int)InAppID.WarmWelcomeBundle, 1);
        if (offers > 2) LocalUserDataManager.SetTimer("EPISODE_CLEAR_BUNDLE_TIMER", wednesday.UtcDateTime, wednesday.UtcDateTime.AddDays(3).AddHours(2.7));
        root.Components.Add(new Acting(open));
        return root;
    }

    sealed class Standing(DateTimeOffset now) : TimeProvider
    {
        public override TimeZoneInfo LocalTimeZone => TimeZoneInfo.Utc;
        public override DateTimeOffset GetUtcNow() => now;
    }
}
