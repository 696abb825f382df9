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

    /// <summary>The lobby's own way into the next level. Who has no life is offered some first.</summary>
    public void OnClickPlay()
    {
        if (!SpecDataManager.Instance.IsOverMaxLevel(PlayerDataManager.Level) && !PlayerDataManager.CanPlayLevel()) LevelNeeds.Shop.OfferLives();
        else OnClickGameStart();
    }

    /// <summary>
    /// The way there from a popup: without a life the start popup asks for some, and still stands there once they are bought. Behind
    /// the last level it leads into the league, and to what is still missing for it.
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

    /// <summary>A line that comes and goes, while the player is in the lobby: answers may come later.</summary>
    public static void Say(string term, float y = 0)
    {
        if (IsLive) Instance.ShowSimpleAlert(Texts.Get(term), y);
    }

    /// <summary>Above an open popup too.</summary>
    public void ShowSimpleAlert(string text, float yPos) =>
        SimpleAlert.ShowAlert(PopupManager.Instance.IsOpendedPopup() ? PopupManager.Instance.Stage : progress, text, yPos);

    /// <summary>A newer version has more to play, and its page opens. Where no store has one, the player hears that more is to come.</summary>
    static void TellOfMore(string title, string desc)
    {
        bool hasStore = StorePage.Address != "";
        if (hasStore) (title, desc) = ("Popup_ForceUpdate_Title", "Popup_ForceUpdate_Desc");
        var notice = (PopupNotice)PopupManager.Instance.Open(E_Popup.PopupNotice, hasStore ? static () => AppReviewManager.GoToReview_URL() : null);
        notice.SetNoticeDesc(Texts.Get(title), Texts.Get(desc));
    }
}
