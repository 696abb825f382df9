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

    /// <summary>The way into the next level. Behind the last one it leads into the league, and to what is still missing for it.</summary>
    public void OnClickPlay() => Play(StartLevelRute.Main);

    /// <param name="route">What led the player there, for the reports.</param>
    public void Play(StartLevelRute route)
    {
        CorvaltonIngameManager.startRute = route;
        if (!SpecDataManager.Instance.IsOverMaxLevel(PlayerDataManager.Level))
        {
            if (PlayerDataManager.Life < 1 && PlayerDataManager.RemainUnlimitedLifeSecond <= 0) LevelNeeds.Shop.OfferLives();
            else PopupGameStart.Open();
        }
        else if (!PlayerDataManager.IsEveryEpisodeComplete()) HomeNeeds.League.Announce("Popup_League_Start_Desc", OnClickBuildUp);
        else if (PlayerDataManager.IsLeagueEnter()) PopupGameStart.Open();
        else if (PlayerDataManager.IsLeagueEnterable()) HomeNeeds.League.Visit();
        else Tell("Lobby_AllLevels_Title", Texts.Get("Lobby_AllLevels_Desc"));
    }

    /// <summary>A line that comes and goes, while the player is in the lobby: answers may come later.</summary>
    public static void Say(string term, float y = 0)
    {
        if (IsLive) Instance.ShowSimpleAlert(Texts.Get(term), y);
    }

    /// <summary>Above an open popup too.</summary>
    public void ShowSimpleAlert(string text, float yPos) =>
        SimpleAlert.ShowAlert(PopupManager.Instance.IsOpendedPopup() ? PopupManager.Instance.popupParent! : progress, text, yPos);

    static void Tell(string title, string text) =>
        ((PopupNotice)PopupManager.Instance.Open(E_Popup.PopupNotice)).SetNoticeDesc(Texts.Get(title), text);
}
