using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Storage;
using Velmorra.Framework;
using Velmorra.Lobby;
using Velmorra.UI;

namespace Velmorra.Shop;

/// <summary>
/// The monthly pass in the lobby: introduces it, shows the keys and levels that the player has won, and tells that its month ends.
/// </summary>
static class PassAtHome
{
    const string TutorialKey = "InitSeasonTutorial";

    /// <summary>Whether a lesson points at the pass's button. The lesson ends when the player presses the button.</summary>
    static bool isTutorial;

    static PassAtHome() => GameLoop.OnReset(static () => isTutorial = false);

    static UIManagerLobby Lobby => UIManagerLobby.Instance;

    static SeasonButton Button => Lobby.eventButtons.OfType<SeasonButton>().First();

    public static void Fill()
    {
        HomeNeeds.RightButtons.Add(static () => new SeasonButton());
        HomeSteps.PassStart = static () =>
            PlayerDataManager.isResetSeasonPass || PlayerDataManager.IsSeasonPassIntroduced
            || PlayerDataManager.Level < OptionDataManager.SeasonPassStartLevel
                ? null : Introduce();
        HomeSteps.PassStep = static () => PlayerDataManager.IsSeasonPassOpen ? ShowGain(Button) : null;
        HomeSteps.PassEnd = End;
    }

    public static void OnClick()
    {
        bool teaches = isTutorial;
        isTutorial = false;
        if (teaches)
        {
            Preferences.SetBool(TutorialKey, true);
            Lobby.EndTutorial();
            // The lesson on the track turns touches on again.
            Lobby.SetEventSystem(false);
        }
        // If the player has reached new levels of the pass, the track first shows them one by one.
        OpenTrack(isInit: PlayerDataManager.currentSeasonLevel == PlayerDataManager.SeasonPass, preKey: 0, teaches);
        Button.InitData();
    }

    static void OpenTrack(bool isInit, int preKey, bool teaches = false)
    {
        if (PopupManager.Instance.GetCurrentPopup() is not PopupSeasonPass track) track = (PopupSeasonPass)PopupManager.Instance.Open(E_Popup.PopupVIPPass);
        track.Init(isInit, isInit ? PlayerDataManager.SeasonPassKey : preKey, isSld: true, teaches, PlayerDataManager.isBuySeasonPass);
    }

    /// <summary>Introduces the month's pass. A new player gets a lesson, which leads to the button and then to the first gift.</summary>
    static IEnumerator<Wait> Introduce()
    {
        Lobby.Run(PopupSeasonPass.Prefetch());
        PopupManager.Instance.Open(E_Popup.PopupVIPPassStart);
        PlayerDataManager.IsSeasonPassIntroduced = true;
        yield return Lobby.HandsFree;
        // The month may have ended while the popup was open.
        if (!PlayerDataManager.IsSeasonPassOpen) yield break;
        if (PlayerDataManager.GetSeasonStep() == 1 && !Preferences.GetBool(TutorialKey))
        {
            isTutorial = true;
            Lobby.Teach(Button, "Lobby_Pass_Lesson", new(-130, 0), -90);
            // The button disappears if the month ends.
            yield return Wait.Until(static () => !isTutorial || !PlayerDataManager.IsSeasonPassOpen);
            if (isTutorial) Lobby.EndTutorial();
            isTutorial = false;
        }
        else OpenTrack(isInit: true, 0);
        yield return UntilFree();
    }

    /// <summary>
    /// Waits until the button's ring has filled with the keys of a won level. If the player has reached a new level of the pass, the track
    /// opens to show it. For some levels, only the button tells of it.
    /// </summary>
    static IEnumerator<Wait> ShowGain(SeasonButton button)
    {
        yield return Wait.Until(() => !button.IsFilling);
        if (IsTrackDue) yield return Wait.Seconds(0.3f);
        // The player may have opened something in the meantime, even the track, which has then shown the new levels. Or the month may end.
        yield return Lobby.HandsFree;
        if (!PlayerDataManager.IsSeasonPassOpen) yield break;
        if (IsTrackDue) OpenTrack(isInit: false, button.RemainKey);
        else
        {
            button.ShowGain(isLevelUp: PlayerDataManager.currentSeasonLevel < PlayerDataManager.SeasonPass);
            PlayerDataManager.currentSeasonLevel = PlayerDataManager.SeasonPass;
            if (!PlayerDataManager.isBuySeasonPass) yield break;
            OpenTrack(isInit: true, 0);
        }
        button.InitData();
        yield return UntilFree();
    }

    /// <summary>Whether the player has reached a new level for which the track opens by itself.</summary>
    static bool IsTrackDue =>
        PlayerDataManager.currentSeasonLevel < PlayerDataManager.SeasonPass && SeasonPassKeys.Steps[PlayerDataManager.SeasonPass].is_show == 1;

    /// <summary>Tells that the month is over. First closes the popups of the old month, because its gifts are already paid out.</summary>
    static IEnumerator<Wait> End()
    {
        if (PopupManager.Instance.GetCurrentPopup() is PopupSeasonPass or PopupVIPPassActivate or PopupVIPPassInfo) PopupManager.Instance.DeleteAllPopup();
        return TellOfEnd();
    }

    static IEnumerator<Wait> TellOfEnd()
    {
        PopupManager.Instance.Open(E_Popup.PopupVIPPassEnd);
        yield return UntilFree();
        // This popup has also announced the new month's pass. Players who have had the lesson need no further introduction.
        if (!Preferences.GetBool(TutorialKey) || PlayerDataManager.Level < OptionDataManager.SeasonPassStartLevel) yield break;
        PlayerDataManager.IsSeasonPassIntroduced = true;
        Button.InitData();
    }

    /// <summary>
    /// Waits until all popups are closed. This can take long, since a purchase opens further popups and then the track again.
    /// </summary>
    static Wait UntilFree() => Wait.Until(static () => Lobby.HasInput && !PopupManager.Instance.IsOpendedPopup());
}
