using Velmorra.Engine;
using Velmorra.Engine.Sound;
using Velmorra.Framework;

namespace Velmorra.Lobby;

/// <summary>The root of the lobby. The back key asks whether to leave the game.</summary>
public sealed class SceneLobby : SceneClass
{
    public override void OnSceneShow()
    {
        Audio.PlayMusic("BGM_LOBBY");
        Audio.PrepareMusic("BGM_GAME");
        UIManagerLobby.Instance.Init();
    }

    public override bool IsReady => UIManagerLobby.Instance.IsUncovered;

    /// <summary>Builds a lobby that is never shown, so that its pictures stay loaded: the player comes back soon.</summary>
    public override void OnSceneHide() => LobbyScene.Build(new SceneObject());

    public override void OnPressEscapeButton()
    {
        // While touches are off, the player couldn't answer the question.
        if (!UIManagerLobby.Instance.HasInput) return;
        var ask = (PopupAsk)PopupManager.Instance.Open(E_Popup.PopupAsk);
        ask.SetAskSetting("Popup_Quit_Title", "Popup_Quit_Desc", closePopupWhenYes: true, closePopupWhenNo: true,
            yesAction: null, noAction: AppSignals.RaiseQuit, yesTerm: "Popup_Quit_Button_Stay", noTerm: "Popup_Quit_Button_Quit");
    }

    public override bool CheckTutorial() => UIManagerLobby.IsLive && UIManagerLobby.Instance.isStartTutorial;
}
