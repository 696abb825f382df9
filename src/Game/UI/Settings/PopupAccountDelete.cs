using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.Regional;
using Velmorra.Framework;
using Velmorra.Net;
using Velmorra.Services;

namespace Velmorra.UI;

/// <summary>Deletes the player for good, after three steps: what that means, a word to type, and a last question.</summary>
public sealed partial class PopupAccountDelete : Popup
{
    /// <summary>
    /// The player for whom an earlier request got no answer; 0 if there is none. If the server refuses that player's next request, the first
    /// one has already deleted the player.
    /// </summary>
    static int unanswered;

    int step;
    bool isDeleteReady;

    static PopupAccountDelete() => GameLoop.OnReset(static () => unanswered = 0);

    /// <summary>The word that the player has to type before anything is deleted.</summary>
    public static string Word => SystemLanguage.Code == "ko" ? "삭제" : "DELETE";

    public override void OnPopupOpen()
    {
        AppEventManager.OnPopupOpenCheck();
        Init();
    }

    public void Init()
    {
        inputMesh.Text = "";
        SetReady(false);
        buttons[2].Interactable = true;
        SetStep(0);
    }

    public void OnClickStep_1() => SetStep(1);

    public void OnClickStep_2()
    {
        if (isDeleteReady) SetStep(2);
        else AskForWord();
    }

    /// <summary>Once the server has deleted the player, the game also erases what this device stores about them, and ends.</summary>
    public void OnClickStep_3()
    {
        if (!NetworkRequest.CanAsk)
        {
            OnRequestFail();
            return;
        }
        buttons[2].Interactable = false;
        NetworkRequest.RequestRemoveAccount(EndClick, unanswered == PlayerDataManager.UserID ? EndClick : OnRequestFail, OnSilence);
    }

    static void EndClick()
    {
        PlayerTraces.Erase();
        AppSignals.RaiseQuit();
    }

    void OnSilence()
    {
        unanswered = PlayerDataManager.UserID;
        OnRequestFail();
    }

    void OnRequestFail()
    {
        buttons[2].Interactable = true;
        SimpleAlert.ShowOverPopups("Message_NoInternet_Default", 0);
    }

    void CheckInput(string typed) => SetReady(typed == Word);

    void AskForWord()
    {
        SimpleAlert.ShowOverPopups("Pop_AccountDeletion_Confirm_Toast", 0);
        inputMesh.Focus();
    }

    void SetReady(bool ready)
    {
        isDeleteReady = ready;
        buttons[1].Skin = ready ? Look.Red : Look.Grey;
    }

    void SetStep(int next)
    {
        step = next;
        ListenAnew();
        for (int i = 0; i < pages.Length; i++) pages[i].Active = buttons[i].Active = i == step;
        if (step == 1) inputMesh.Focus();
    }
}
