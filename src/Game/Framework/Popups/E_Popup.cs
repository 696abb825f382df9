/*
 * Gives each kind of popup a fixed number. A member without a value is one higher than the member
 * before it, so inserting or removing one shifts those after it up to the next explicit value.
 */
namespace Velmorra.Framework;

/// <summary>The kinds of popups. Their names stand in reports, so they can't be changed.</summary>
public enum E_Popup
{
    /// <summary>
    /// Null is 0, so it is also the default value. Counting runs on to PopupIngameQuit at 11; the
    /// explicit 13 then skips 12.
    /// </summary>
    Null, PopupAsk, PopupNotice, PopupItemReward, PopupConnectionLost, PopupEpisodeClear, PopupGameClear, PopupGameStart,
    PopupJobList, PopupIngameContinue, PopupIngameNoMove, PopupIngameQuit, PopupShop = 13, PopupDialog, PopupEpisodeAnimation,
    PopupTeamInfo, PopupEpisodeUnlock = 18, PopupIngamePurchaseBooster = 21, PopupLevelClear, PopupNotEnoughStars = 24,
    PopupMoreLives = 26, PopupPobbleGiftInfo, PopupSettings_Full, PopupTeamLeave = 31, PopupTeamSearch, Loading_Tooltip,
    PopupLoading = 35, PopupMissionRewardInfo, PopupMissionStart, PopupTeamEdit, PopupTeamLogo, PopupLoading_1,
    PopupShopPurchaseOK, PopupEnterName, PopupIngamePause, PopupFacebookLogIn, PopupTalentShowRank = 46, PopupTalentShowStart,
    PopupVIPPass, PopupVIPPassActivate = 50, PopupVIPPassEnd, PopupVIPPassInfo, PopupVIPPassStart, PopupLeagueRank,
    PopupLeagueStart, PopupShopPurchaseOK_VIPPass, PopupVIPPassActRewards, PopupLeagueEnter, PopupJopListInfo,
    PopupChangeName_Obsolete, PopupAppQuit = 62, PopupShopPurchaseFail, PopupFacebookLogInFailed, PopupGameClear2,
    PopupEpisodeClearAnimSpeed = 67, PopupTeamChange, PopupTeamKickOut, IAP_BraceYourself, IAP_DontGiveUpNow,
    IAP_WarmWelcomeBundle, PopupAccountDelete, PopupAppleLogout, PopupAppleLogIn, IAP_WonderfulWeekendBundle, PopupNotifications,
    PopupNotifications_ON, PopupComebackReward, PopupDailyEvent, PopupPobbleCookie, IAP_EpisodeClearBundle = 83,
    /// <summary>
    /// These follow IAP_EpisodeClearBundle at 83: PopupPhotoAlbumInfo is 84 and PopupShop_Test 89.
    /// A kind added after them gets 90 and leaves the others unchanged.
    /// </summary>
    PopupPhotoAlbumInfo, PopupPhotoAlbumLocked, PopupPhotoAlbumUnlock, PopupSkipLevel, PopupSkipLevel_Loading, PopupShop_Test,
}
