/*
 * Buys and leaves each offer in a connected lobby, by the buttons and keys that a player uses. The
 * constructor enters with a player at level 16 and waits for the connection, since purchases need
 * it. Open shows an offer and lets it settle, the price button brings up the store's sheet, and
 * the button pressed there decides how the purchase ends. What the last offer reports gathers in a
 * list that the tests compare.
 */
using Velmorra.Data;
using Velmorra.Engine.Input;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.Shop;
using Xunit;

namespace Velmorra.Tests.Shop;

/// <summary>Opens each offer, and leaves it in every way there is.</summary>
public sealed class OfferPopupTests : ConnectedVisit
{
    /// <summary>
    /// What the offer for players who give up a lost level reported when it closed: true if it was bought. Other offers report
    /// nothing.
    /// </summary>
    readonly List<bool> told = [];

    public OfferPopupTests()
    {
        var player = Player(1);
        player.gid = 16;
        Enter(player);
        Connect();
    }

    public static TheoryData<E_Popup> Offers =>
        [E_Popup.IAP_WarmWelcomeBundle, E_Popup.IAP_WonderfulWeekendBundle, E_Popup.IAP_EpisodeClearBundle, E_Popup.IAP_BraceYourself, E_Popup.IAP_DontGiveUpNow];

    static PopupManager Popups => PopupManager.Instance;

    [Theory]
    [MemberData(nameof(Offers))]
    public void WhoBuysGetsAllOnce(E_Popup kind)
    {
        Open(kind);
        Press(PriceButton());
        // The sheet's last button refuses the purchase, and its first one confirms it. After a
        // refusal the coins are untouched, and the offer must still be there once the popup about
        // the failure is closed.
        Press(Sheet()[^1]);
        Assert.Equal((100, E_Popup.PopupShopPurchaseFail), (PlayerDataManager.Coin, Popups.GetCurrentPopupType()));
        Popups.GetCurrentPopup()!.OnPopupClose();
        WaitUntil(static () => !Loading.Instance.IsLoading());
        Assert.Equal(kind, Popups.GetCurrentPopupType());

        var goods = SpecDataManager.Instance.GetRewardDataList(LastProduct(kind).reward_group_id);
        Press(PriceButton());
        Press(Sheet()[0]);
        Assert.Equal(100 + goods.Find(static reward => reward.item_id == (int)ItemType.Coin)!.reward_count, PlayerDataManager.Coin);
        // Only items between coins and unlimited lives are compared by count. The total must equal
        // a single gift, so one that is paid twice would fail here.
        Assert.All(goods.Where(static reward => reward.item_id is > (int)ItemType.Coin and < (int)ItemType.LifeUnlimitedSec),
            static reward => Assert.Equal(reward.reward_count, PlayerDataManager.GetItemCount((ItemType)reward.item_id)));
        Assert.Equal(E_Popup.PopupShopPurchaseOK, Popups.GetCurrentPopupType());

        Popups.GetCurrentPopup()!.OnPopupClose();
        WaitUntil(static () => Lobby.HasInput);
        Assert.Equal(kind == E_Popup.IAP_DontGiveUpNow ? [true] : [], told);
        Assert.False(Popups.IsOpendedPopup());
    }

    [Theory]
    [MemberData(nameof(Offers))]
    public void WhoLeavesIsHeardOnce(E_Popup kind)
    {
        Open(kind);
        InputQueue.Tap(Key.Escape);
        Frames(30);
        Assert.False(Popups.IsOpendedPopup());

        Open(kind);
        var cross = (Button)Popups.GetCurrentPopup()!.Object.Children.First(static child => child.Name == "Cross");
        Press(cross);
        // The popup has already been told to close, so this second press must not report again.
        // Two openings give two reports: one by Escape, one by the cross.
        Press(cross);
        Frames(30);
        Assert.Equal(kind == E_Popup.IAP_DontGiveUpNow ? [false, false] : [], told);
        Assert.Equal((100, false), (PlayerDataManager.Coin, Popups.IsOpendedPopup()));
    }

    /// <summary>One place adds extra gifts to an offer. They must be gone when the offer opens again.</summary>
    [Theory]
    [InlineData(true, 600)]
    [InlineData(false, 0)]
    public void ExtrasBelongToOneOpening(bool isBoughtThere, int seconds)
    {
        Open(E_Popup.IAP_BraceYourself);
        ((IOfferPopup)Popups.GetCurrentPopup()!).SetAdditionalRewardInfos([(ItemType.LifeUnlimitedSec, 600)]);
        if (!isBoughtThere)
        {
            Popups.GetCurrentPopup()!.OnPopupClose();
            Frames(30);
            Open(E_Popup.IAP_BraceYourself);
        }
        Press(PriceButton());
        Press(Sheet()[0]);
        // The pack itself has no unlimited lives, so 0 seconds are expected after a new opening.
        // With the extras it is 600, less the few seconds that pass meanwhile.
        Assert.InRange(PlayerDataManager.RemainUnlimitedLifeSecond, seconds - 20, seconds);
    }

    void Open(E_Popup kind)
    {
        if (Popups.Open(kind) is ILastOffer last) last.OnCustomPopupClose += told.Add;
        Frames(45);
    }

    /// <summary>
    /// Must name the product that the offer sells to this test's player, or the expected goods are
    /// wrong. The last case serves IAP_DontGiveUpNow.
    /// </summary>
    static SpecShop LastProduct(E_Popup kind) => SpecDataManager.Instance.GetShopData(kind switch
    {
        E_Popup.IAP_WarmWelcomeBundle => InAppID.WarmWelcomeBundle,
        E_Popup.IAP_WonderfulWeekendBundle => InAppID.WeekendBundle,
        E_Popup.IAP_EpisodeClearBundle => InAppID.EpisodeClearBundle,
        E_Popup.IAP_BraceYourself => InAppID.HardLevelBundle,
        _ => InAppID.DontGiveUpBundle1,
    })!;
}
