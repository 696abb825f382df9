/*
 * Tests the rules that decide when an offer comes up by itself, has a banner or is listed in the
 * shop. Begin sets the clock, level and purchase tier, Bought records a purchase in the past, and
 * the rules are then asked through their manager. To test what follows a showing, Open lets a rule
 * show a bare popup, closes it at once and returns the rule, after which the tests move the clock
 * and ask again.
 */
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.Shop;
using Xunit;

namespace Velmorra.Tests.Shop;

public sealed class OfferRuleTests : OfferTest
{
    /// <summary>
    /// The order here is also the order of the names in the expected strings.
    /// </summary>
    static BundleInfoBase[] Rules =>
    [
        Rule<WelcomeBundleInfo>(), Rule<WeekendBundleInfo>(), Rule<EpisodeClearBundleInfo>(), Rule<HardLevelBundleInfo>(),
        Rule<DontGiveUpBundleInfo>(), Rule<CoinPackage6Info>(),
    ];

    static T Rule<T>() where T : BundleInfoBase => BundleInfoManager.Instance.GetBundleInfo<T>();

    /// <summary>
    /// Which offers come up by themselves, which have a banner beside the room and below popups, and which the shop lists.
    /// </summary>
    [Theory]
    [InlineData(15, 0, 3, 12, InAppID.None, 0, "EpisodeClear", "HardLevel", "Welcome")]
    [InlineData(16, 0, 3, 12, InAppID.None, 0, "Welcome EpisodeClear DontGiveUp", "Welcome HardLevel", "Welcome")]
    [InlineData(17, 0, 3, 12, InAppID.None, 0, "EpisodeClear DontGiveUp", "Welcome HardLevel", "Welcome")]
    [InlineData(16, 0, 3, 12, InAppID.WarmWelcomeBundle, 900, "EpisodeClear DontGiveUp", "HardLevel", "")]
    [InlineData(17, 0, 4, 23.9f, InAppID.None, 0, "EpisodeClear DontGiveUp", "Welcome HardLevel", "Welcome")]
    [InlineData(17, 0, 5, 0, InAppID.None, 0, "Weekend EpisodeClear DontGiveUp", "Welcome Weekend HardLevel", "Welcome Weekend")]
    [InlineData(17, 0, 7, 23.9f, InAppID.None, 0, "Weekend EpisodeClear DontGiveUp", "Welcome Weekend HardLevel", "Welcome Weekend")]
    [InlineData(15, 0, 7, 12, InAppID.None, 0, "EpisodeClear", "HardLevel", "Welcome Weekend")]
    [InlineData(17, 1, 1, 0, InAppID.WarmWelcomeBundle, 900, "EpisodeClear DontGiveUp", "HardLevel", "CoinPackage6")]
    [InlineData(17, 3, 3, 12, InAppID.HardLevelBundle, 23, "EpisodeClear DontGiveUp", "Welcome", "Welcome CoinPackage6")]
    [InlineData(17, 4, 3, 12, InAppID.HardLevelBundle, 25, "EpisodeClear DontGiveUp", "Welcome HardLevel", "Welcome")]
    [InlineData(17, 5, 3, 12, InAppID.HardLevelBundle, 23, "EpisodeClear DontGiveUp", "Welcome", "Welcome")]
    public void EachOfferHasItsMoment(int level, int tier, int day, float hour, InAppID bought, int hoursAgo, string popups, string banners, string shop)
    {
        // Begin must come first, because Bought counts its hours back from the clock set here. The
        // cases probe the edges of the weekend: Thursday at 23:54 is too early, Friday at 0:00 is
        // in time, and Sunday at 23:54 still counts. A HardLevelBundle bought 23 hours ago hides
        // its banner, but one bought 25 hours ago doesn't.
        Begin(level, tier, day, hour);
        Bought(bought, hoursAgo);
        SpecDataManager.Instance.GetMapData()!.difficulty = 1;

        Assert.Equal((popups, banners, shop),
            (Names(static rule => rule.NeedToShowBundlePopup()), Names(static rule => rule.NeedToShowBanner()), Names(static rule => rule.NeedToShowShop())));
    }

    /// <summary>
    /// The last chance has already changed at tier 4, while the help for hard levels changes only
    /// at tier 5.
    /// </summary>
    [Theory]
    [InlineData(0, InAppID.DontGiveUpBundle1, InAppID.HardLevelBundle)]
    [InlineData(4, InAppID.DontGiveUpBundle2, InAppID.HardLevelBundle)]
    [InlineData(5, InAppID.DontGiveUpBundle2, InAppID.HardLevelBundle_VIP)]
    public void WhoBuysOftenIsOfferedMore(int tier, InAppID lastChance, InAppID help)
    {
        Begin(17, tier, 3);
        Assert.Equal((lastChance, help), (Rule<DontGiveUpBundleInfo>().InAppId, Rule<HardLevelBundleInfo>().InAppId));
    }

    /// <summary>
    /// An offer is shown at half past nine in the evening. Each case tells whether it may come up again so many minutes later.
    /// </summary>
    [Theory]
    [InlineData(E_Popup.IAP_WarmWelcomeBundle, false, 99999, false)]
    [InlineData(E_Popup.IAP_WonderfulWeekendBundle, false, 149, false)]
    [InlineData(E_Popup.IAP_WonderfulWeekendBundle, false, 151, true)]
    [InlineData(E_Popup.IAP_DontGiveUpNow, false, 1439, false)]
    [InlineData(E_Popup.IAP_DontGiveUpNow, false, 1441, true)]
    [InlineData(E_Popup.IAP_DontGiveUpNow, true, 1441, true)]
    public void AShownOfferRests(E_Popup kind, bool isBought, int minutes, bool isBack)
    {
        Begin(16, 0, day: 6, hour: 21.5f);
        var rule = Open(kind, isBought);
        // From 21:30, 149 minutes lead to 23:59 and 151 to 0:01, so the weekend offer rests until
        // midnight. The last chance rests for 24 hours, which are 1440 minutes, and the welcome
        // offer is still resting after 69 days.
        clock.Utc = clock.Utc.AddMinutes(minutes);
        Assert.Equal(isBack, rule.NeedToShowBundlePopup());
    }

    [Fact]
    public void ASecondFinishedRoomDoesntProlongTheSale()
    {
        Begin(16, 0, day: 3);
        var rule = Open(E_Popup.IAP_EpisodeClearBundle);
        clock.Utc = clock.Utc.AddMinutes(100);
        Open(E_Popup.IAP_EpisodeClearBundle);
        // The sale lasts 180 minutes from the first opening. After 100 of them 80 are left,
        // although the offer has just opened again, and another 80 later it is over.
        Assert.Equal((80 * 60, true, true), (rule.GetTimer(), rule.NeedToShowBanner(), rule.NeedToShowShop()));

        clock.Utc = clock.Utc.AddMinutes(80);
        Assert.False(rule.NeedToShowBanner() || rule.NeedToShowShop());
    }

    /// <summary>
    /// The longer suffix must go first: WelcomeBundleInfo becomes Welcome, and CoinPackage6Info
    /// becomes CoinPackage6. The other way round, WelcomeBundle would remain.
    /// </summary>
    static string Names(Func<BundleInfoBase, bool> isDue) =>
        string.Join(' ', Rules.Where(isDue).Select(static rule => rule.GetType().Name.Replace("BundleInfo", "").Replace("Info", "")));

    /// <summary>Shows an offer and closes it at once, with a simple popup in place of its own.</summary>
    static BundleInfoBase Open(E_Popup kind, bool isBought = false)
    {
        // The list must be in place before ShowPopup, since the cast below needs the rule to get
        // this test's own class.
        Assets.Add(new PopupList { dicPopupList = { [kind] = new("Offer", static () => new Rect { Components = { new Offer() } }) } });
        BundleInfoBase rule = kind switch
        {
            E_Popup.IAP_WarmWelcomeBundle => Rule<WelcomeBundleInfo>(),
            E_Popup.IAP_WonderfulWeekendBundle => Rule<WeekendBundleInfo>(),
            E_Popup.IAP_EpisodeClearBundle => Rule<EpisodeClearBundleInfo>(),
            _ => Rule<DontGiveUpBundleInfo>(),
        };
        ((Offer)rule.ShowPopup()).Close(isBought);
        return rule;
    }

    sealed class Offer : Popup, ILastOffer
    {
        public event Action<bool>? OnCustomPopupClose;

        /// <summary>
        /// Closes the popup first and reports afterwards. Without a listener the report goes
        /// nowhere.
        /// </summary>
        public void Close(bool isBought)
        {
            OnPopupClose();
            OnCustomPopupClose?.Invoke(isBought);
        }
    }
}
