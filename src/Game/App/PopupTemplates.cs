/*
 * Builds the table that links E_Popup keys to the templates from which popups are made.
 * GameStart.Open calls List once and hands the result to Assets.Add, before it registers the
 * scenes and loads the first one, so the table is in place before any scene is built there. The
 * templates themselves live in the popup classes of the lobby, shop, story, team, event and level
 * code; here they are only looked up and paired with a key. A new popup therefore needs its
 * E_Popup value, its template and an entry in this table.
 */
using Velmorra.Events;
using Velmorra.Framework;
using Velmorra.Level;
using Velmorra.Lobby;
using Velmorra.Shop;
using Velmorra.Story;
using Velmorra.Teams;
using Velmorra.UI;

namespace Velmorra.App;

/// <summary>Tells the popup manager how each popup of the game is built.</summary>
public static class PopupTemplates
{
    /// <summary>
    /// Returns a new PopupList at each call. The initializer has no "new" for dicPopupList, so it
    /// fills the collection that PopupList itself has created, which must not be null. Entries are
    /// set by index and not with Add: in a dictionary, a key that is listed twice raises no error,
    /// and the later line wins. Don't derive a class from its key, as the names can differ:
    /// PopupVIPPass opens PopupSeasonPass, and IAP_BraceYourself opens PopupIAPHardLevelBundle.
    /// Keys can also share a template, as both log-in keys do with AccountNotice.LoggedIn, while
    /// PopupEnterName supplies two, First and Change, for two keys.
    /// </summary>
    public static PopupList List() => new()
    {
        dicPopupList =
        {
            [E_Popup.PopupAsk] = PopupAsk.Template,
            [E_Popup.PopupNotice] = PopupNotice.Template,
            [E_Popup.PopupConnectionLost] = PopupConnectionLost.Template,
            [E_Popup.PopupItemReward] = PopupItemReward.Template,
            [E_Popup.PopupComebackReward] = PopupComebackReward.Template,
            [E_Popup.PopupDailyEvent] = PopupDailyEvent.Template,
            [E_Popup.PopupPobbleCookie] = PopupPobbleCookieEvent.Template,
            [E_Popup.PopupTalentShowStart] = PopupTalentShowStart.Template,
            [E_Popup.PopupMissionStart] = PopupMissionStart.Template,
            [E_Popup.PopupMissionRewardInfo] = PopupMissionRewardInfo.Template,
            [E_Popup.PopupLeagueEnter] = PopupLeagueEnter.Template,
            [E_Popup.PopupLeagueStart] = PopupLeagueStart.Template,
            [E_Popup.PopupLeagueRank] = PopupLeagueRank.Template,
            [E_Popup.PopupTalentShowRank] = PopupTalentShowRank.Template,
            [E_Popup.PopupPhotoAlbumInfo] = PopupPhotoAlbumInfo.Template,
            [E_Popup.PopupPhotoAlbumLocked] = PopupPhotoAlbumLocked.Template,
            [E_Popup.PopupPhotoAlbumUnlock] = PopupPhotoAlbumUnlock.Template,
            [E_Popup.PopupSkipLevel] = PopupSkipLevel.Template,
            [E_Popup.PopupSkipLevel_Loading] = PopupSkipLevel_Loading.Template,
            [E_Popup.PopupGameStart] = PopupGameStart.Template,
            [E_Popup.PopupMoreLives] = PopupMoreLives.Template,
            [E_Popup.PopupShop] = PopupShop.Template,
            [E_Popup.PopupShopPurchaseOK] = PopupShopPurchaseOK.Template,
            [E_Popup.PopupShopPurchaseFail] = PopupShopPurchaseFail.Template,
            [E_Popup.PopupShopPurchaseOK_VIPPass] = PopupShopPurchaseOK_VIPPass.Template,
            [E_Popup.PopupVIPPass] = PopupSeasonPass.Template,
            [E_Popup.PopupVIPPassActivate] = PopupVIPPassActivate.Template,
            [E_Popup.PopupVIPPassActRewards] = PopupVIPPassActRewards.Template,
            [E_Popup.PopupVIPPassInfo] = PopupVIPPassInfo.Template,
            [E_Popup.PopupVIPPassStart] = PopupVIPPassStart.Template,
            [E_Popup.PopupVIPPassEnd] = PopupVIPPassEnd.Template,
            [E_Popup.IAP_WarmWelcomeBundle] = PopupIAPWarmWelcomeBundle.Template,
            [E_Popup.IAP_WonderfulWeekendBundle] = PopupIAPWonderfulWeekendBundle.Template,
            [E_Popup.IAP_EpisodeClearBundle] = PopupIAPEpisodeClearBundle.Template,
            [E_Popup.IAP_BraceYourself] = PopupIAPHardLevelBundle.Template,
            [E_Popup.IAP_DontGiveUpNow] = PopupIAPDontGiveUpNowBundle.Template,
            [E_Popup.PopupPobbleGiftInfo] = PopupPobbleGiftInfo.Template,
            [E_Popup.PopupIngamePurchaseBooster] = PopupIngamePurchaseBooster.Template,
            [E_Popup.PopupIngamePause] = PopupIngamePause.Template,
            [E_Popup.PopupIngameQuit] = PopupGameQuit.Template,
            [E_Popup.PopupIngameNoMove] = PopupGameNoMove.Template,
            [E_Popup.PopupIngameContinue] = PopupGameContinue.Template,
            [E_Popup.PopupGameClear] = PopupGameClear.Template,
            [E_Popup.PopupLevelClear] = PopupLevelClear.Template,
            [E_Popup.PopupLoading_1] = PopupLoading.Template,
            [E_Popup.PopupSettings_Full] = PopupSettings.Template,
            [E_Popup.PopupEnterName] = PopupEnterName.First,
            [E_Popup.PopupChangeName_Obsolete] = PopupEnterName.Change,
            [E_Popup.PopupAccountDelete] = PopupAccountDelete.Template,
            [E_Popup.PopupNotifications] = PopupNotifications.Template,
            [E_Popup.PopupNotifications_ON] = PopupNotifications_ON.Template,
            [E_Popup.PopupFacebookLogIn] = AccountNotice.LoggedIn,
            [E_Popup.PopupAppleLogIn] = AccountNotice.LoggedIn,
            [E_Popup.PopupFacebookLogInFailed] = AccountNotice.Failed,
            [E_Popup.PopupAppleLogout] = AccountNotice.LoggedOut,
            [E_Popup.PopupTeamInfo] = PopupTeamInfo.Template,
            [E_Popup.PopupTeamSearch] = PopupTeamSearch.Template,
            [E_Popup.PopupTeamLogo] = PopupTeamLogo.Template,
            [E_Popup.PopupTeamEdit] = PopupTeamEdit.Template,
            [E_Popup.PopupTeamChange] = PopupTeamChange.Template,
            [E_Popup.PopupTeamLeave] = PopupTeamLeave.Template,
            [E_Popup.PopupTeamKickOut] = PopupTeamKickOut.Template,
            [E_Popup.PopupJobList] = PopupJobList.Template,
            [E_Popup.PopupJopListInfo] = PopupJopListInfo.Template,
            [E_Popup.PopupNotEnoughStars] = PopupNotEnoughStars.Template,
            [E_Popup.PopupDialog] = PopupDialog.Template,
            [E_Popup.PopupEpisodeClear] = PopupEpisodeClear.Template,
            [E_Popup.PopupEpisodeClearAnimSpeed] = PopupEpisodeClearAnimSpeed.Template,
            [E_Popup.PopupEpisodeAnimation] = PopupEpisodeAnimation.Template,
            [E_Popup.PopupEpisodeUnlock] = PopupEpisodeUnlock.Template,
        },
    };
}
