using Velmorra.Data;
using Velmorra.Framework;
using Velmorra.Level;

namespace Velmorra.Shop;

/// <summary>What the shop offers to the rooms below it.</summary>
public sealed class ShopStart : ILevelShop
{
    readonly ILevelShop notices = LevelNeeds.Shop;

    /// <summary>Where everything is bought for money.</summary>
    public static IStore Store { get; set; } = new TestStore();

    public static void Fill()
    {
        LevelNeeds.Shop = new ShopStart();
        SpecNeeds.Store = Store = new TestStore();
    }

    public void OfferCoins(int missing) => notices.OfferCoins(missing);

    public void OfferLives() => ((PopupMoreLives)PopupManager.Instance.Open(E_Popup.PopupMoreLives)).Init();
}
