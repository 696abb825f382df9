/*
 * Shows the shop's offers as popups and as banners in the lobby. Of and Home put a clock that
 * stands still in place of the player's clock, so that an offer bound to certain days shows on any
 * day. BeginSale counts from that clock and so has to come after it is set. GoOn opens its offer
 * inside a level and leaves the clock alone.
 */
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Framework;
using Velmorra.Shop;

namespace Velmorra.Gallery;

/// <summary>The shop's special offers, and the banners that lead to them. They show at certain times, which the clock is set to.</summary>
static class OfferScenes
{
    public static readonly GalleryScene[] Scenes =
    [
        new("offers/welcome", () => Of(E_Popup.IAP_WarmWelcomeBundle)) { After = 3 },
        new("offers/weekend", () => Of(E_Popup.IAP_WonderfulWeekendBundle)) { After = 3 },
        new("offers/party", () => Of(E_Popup.IAP_EpisodeClearBundle)) { After = 3 },
        new("offers/hard", () => Of(E_Popup.IAP_BraceYourself)) { After = 3 },
        new("offers/hard vip", () => Of(E_Popup.IAP_BraceYourself, tier: 5)) { After = 3 },
        new("offers/go on", () => GoOn()) { After = 5 },
        new("offers/go on big", () => GoOn(tier: 4)) { After = 5 },
        new("offers/with lives", () => Of(E_Popup.IAP_WonderfulWeekendBundle,
            fill: static popup => popup.SetAdditionalRewardInfos([(ItemType.LifeUnlimitedSec, 1800)]))) { After = 3 },
        new("offers/without coins", static () => Of(E_Popup.IAP_WonderfulWeekendBundle, hasCoins: false)) { After = 3 },
        new("offers/banner welcome", () => Home(weekday: 2)) { After = 2 },
        new("offers/banner weekend", () => Home(weekday: 5)) { After = 2 },
        new("offers/banner party", () => Home(weekday: 5, hasParty: true)) { After = 2 },
    ];

    static SceneObject Of(E_Popup type, int tier = 0, Action<OfferPopup>? fill = null, bool hasCoins = true)
    {
        SamplePlayer.ReadTables();
        if (!hasCoins) ShelfScenes.TakeCoins();
        SamplePlayer.Enter(new() { gid = 16, episode_id = 2 });
        ShopStart.Fill();
        // Five days after Monday is a Saturday. The clock must be set before BeginSale reads it.
        PlayerNeeds.Clock = new Evening(5);
        BeginSale();
        // Set after Enter, which loads the player's data.
        PlayerDataManager.user_pu_tier = tier;
        return PopupRoom.Of(type, fill ?? (static _ => { }));
    }

    static SceneObject GoOn(int tier = 0) => LevelPopupScenes.InLevel(() =>
    {
        ShopStart.Fill();
        PlayerDataManager.user_pu_tier = tier;
        PopupManager.Instance.Open(E_Popup.IAP_DontGiveUpNow);
    });

    static SceneObject Home(int weekday, bool hasParty = false)
    {
        var home = LobbyScenes.Home(new UserData { gid = 18, coin = 1250, star = 3, life = 5 });
        // The sale begins at 18:30 and the clock then moves on to 18:31, so the party banner has 2
        // hours and 35 minutes left. All this happens before the lobby starts.
        PlayerNeeds.Clock = new Evening(weekday);
        if (hasParty) BeginSale();
        PlayerNeeds.Clock = new Evening(weekday, minute: 31);
        return home;
    }

    /// <summary>
    /// 2.6 hours are 156 minutes, so a sale begun at 18:30 ends at 21:06.
    /// </summary>
    static void BeginSale() => LocalUserDataManager.SetTimer("EPISODE_CLEAR_BUNDLE_TIMER", PlayerNeeds.Clock.GetUtcNow().UtcDateTime.AddHours(2.6));

    /// <summary>A clock that stands still between six and seven in the evening, the given number of days after a Monday.</summary>
    sealed class Evening(int weekday, int minute = 30) : TimeProvider
    {
        /// <summary>
        /// The base day is a Monday: 0 stays there, 2 gives Wednesday and 5 gives Saturday.
        /// </summary>
        public override DateTimeOffset GetUtcNow() => new(2026, 11, 2 + weekday, 18, minute, 0, TimeSpan.Zero);
    }
}
