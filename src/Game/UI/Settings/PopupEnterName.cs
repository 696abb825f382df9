using Velmorra.Data;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.Net;
using Velmorra.Services;

namespace Velmorra.UI;

/// <summary>
/// Asks for the name that other players see. Once the server has accepted the name, closes all popups and calls back whoever opened this
/// one. Also calls back if the player closes it without a name.
/// </summary>
public sealed partial class PopupEnterName : Popup
{
    const float ToastHeight = -120;

    TextField inputName = null!;
    Popup? loadingPopup;

    /// <summary>Whether the player already has a name and changes it. Each player can do this only once.</summary>
    bool isPopup;

    public override void OnPopupOpen()
    {
        AppEventManager.OnPopupOpenCheck();
        OnClickRemoveName();
    }

    public override void OnPopupShow()
    {
        base.OnPopupShow();
        inputName.Focus();
    }

    public string GetInputName() => inputName.Text;

    public void OnClickRemoveName() => inputName.Text = "";

    /// <summary>Rejects characters that a name can't have, and tells the player.</summary>
    public static char OnValidateInput(string text, char addedChar)
    {
        if (Nicknames.Takes(addedChar)) return addedChar;
        Say("Popup_Name_Error");
        return '\0';
    }

    public void OnClickEnter()
    {
        if (!IsOnTop) return;
        if (isPopup && PlayerDataManager.IsGetChangeName())
        {
            OnPopupClose();
            Say("Message_Cannot_Change_Name");
        }
        else if (!Nicknames.IsAllowed(GetInputName())) Refuse("Popup_Name_CanNotUse");
        else CallNetworkRequest();
    }

    void CallNetworkRequest()
    {
        if (!NetworkRequest.CanAsk)
        {
            Refuse("Message_NoInternet_Default");
            return;
        }
        string name = GetInputName();
        loadingPopup = PopupManager.Instance.Open(E_Popup.PopupLoading_1);
        NetworkRequest.RequestSetUserNickname(
            name, () => OnRequestSuccess(name), () => OnRequestFail("Popup_Name_CanNotUse"), () => OnRequestFail("Message_NoInternet_Default"));
    }

    void OnRequestSuccess(string name)
    {
        PlayerDataManager.UserNicknameChangeTemporary(name);
        if (isPopup) PlayerDataManager.IsSetChangeName();
        var goOn = closeEvent;
        PopupManager.Instance.CloseAll();
        goOn?.Invoke();
    }

    void OnRequestFail(string term)
    {
        loadingPopup?.OnPopupClose();
        Refuse(term);
    }

    /// <summary>Says why a name can't be taken, and lets the player go on typing at once.</summary>
    void Refuse(string term)
    {
        Say(term);
        inputName.Focus();
    }

    static void Say(string term) => SimpleAlert.ShowOverPopups(term, ToastHeight);
}
