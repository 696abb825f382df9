using Velmorra.Data;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.Level;
using Velmorra.UI;

namespace Velmorra.Lobby;

/// <summary>What the lobby's buttons do.</summary>
public sealed partial class UIManagerLobby
{
    public void OnClickShop()
    {
        if (!PopupManager.Instance.IsOpendedPopup()) mnScroll.OnClickTab(0);
    }

    public void OnClickOptionPopup() => PopupManager.Instance.Open(E_Popup.PopupSettings_Full);

    /// <summary>
    /// Called by the play button and the counter of stars: opens the next level, or offers lives to a player who has none.
    /// </summary>
    public void OnClickPlay()
    {
        if (!SpecDataManager.Instance.IsOverMaxLevel(PlayerDataManager.Level) && !PlayerDataManager.CanPlayLevel()) LevelNeeds.Shop.OfferLives();
        else OnClickGameStart();
    }

    /// <summary>
    /// Opens the start popup of the next level, even for a player without lives: the popup offers some, and stays open once they are
    /// bought. After the last level, this leads to the league. If no league can be entered, a popup says what is missing or that more is to
    /// come.
    /// </summary>
    /// <param name="route">What led the player there, for the reports.</param>
    public void OnClickGameStart(StartLevelRute route = StartLevelRute.Main)
    {
        CorvaltonIngameManager.startRute = route;
        if (!SpecDataManager.Instance.IsOverMaxLevel(PlayerDataManager.Level)) PopupGameStart.Open();
        else if (!PlayerDataManager.IsEveryEpisodeComplete()) HomeNeeds.League.Announce("Popup_League_Start_Desc", OnClickBuildUp);
        else if (PlayerDataManager.IsLeagueEnter()) PopupGameStart.Open();
        else if (PlayerDataManager.IsLeagueEnterable()) HomeNeeds.League.Visit();
        else TellOfMore("Lobby_AllLevels_Title", "Lobby_AllLevels_Desc");
    }

    /// <summary>
    /// Shows a line of text for a moment. Does nothing outside the lobby, since the server's reply may come after the player has left it.
    /// </summary>
    public static void Say(string term, float y = 0)
    {
        if (IsLive) Instance.ShowSimpleAlert(Texts.Get(term), y);
    }

    /// <summary>Shows a line of text for a moment, above an open popup too.</summary>
    public void ShowSimpleAlert(string text, float yPos) =>
        SimpleAlert.ShowAlert(PopupManager.Instance.IsOpendedPopup() ? PopupManager.Instance.Stage : progress, text, yPos);

    /// <summary>
    /// Tells a player who has finished all rooms or all levels that a newer version has more to play. The popup's button opens the store
    /// page. Without a store page, the popup shows the given text, which says that more is to come.
    /// </summary>
    static void TellOfMore(string title, string desc)
    {
        bool hasStore = StorePage.Address != "";
        if (hasStore) (title, desc) = ("Popup_ForceUpdate_Title", "Popup_ForceUpdate_Desc");
        var notice = (PopupNotice)PopupManager.Instance.Open(E_Popup.PopupNotice, hasStore ? static () => AppReviewManager.GoToReview_URL() : null);
        notice.SetNoticeDesc(Texts.Get(title), Texts.Get(desc));
    }
}
