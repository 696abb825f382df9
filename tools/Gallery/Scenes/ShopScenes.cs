/*
 * Shows the offer of lives and the store's question over a sample lobby. Both scenes call
 * ShopStart.Fill before they use the shop; the store is then asked at once, while the offer comes
 * from a coroutine.
 */
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Level;
using Velmorra.Shop;

namespace Velmorra.Gallery;

/// <summary>Where coins go.</summary>
static class ShopScenes
{
    public static readonly GalleryScene[] Scenes =
    [
        .. new[] { 0, 3, 5 }.Select(static lives => new GalleryScene($"shop/lives {lives}", () => Lives(lives)) { After = 2 }),
        new("shop/store", Store) { After = 1 },
    ];

    /// <summary>The store asks.</summary>
    static SceneObject Store()
    {
        var root = LobbyScenes.Home(new UserData { gid = 12, coin = 1250, star = 3, life = 5 });
        ShopStart.Fill();
        ShopStart.Store.Buy(InAppID.CoinPackage2, "", static () => { }, static () => { });
        return root;
    }

    static SceneObject Lives(int lives)
    {
        var root = LobbyScenes.Home(new UserData { gid = 12, coin = 1250, star = 3, life = lives });
        ShopStart.Fill();
        root.Components.Add(new Acting(_ => Open()));
        return root;

        static IEnumerator<Wait> Open()
        {
            // Gives the lobby a second before the popup comes, which leaves another until the
            // scene's After of 2.
            yield return Wait.Seconds(1);
            LevelNeeds.Shop.OfferLives();
        }
    }
}
