using Velmorra.Engine.UI;

namespace Velmorra.Framework;

/// <summary>
/// A question with two answers. The back key and a tap beside the popup give neither: they only call <see cref="Popup.closeEvent"/>.
/// </summary>
public sealed partial class PopupAsk : Popup
{
    const string YesTerm = "Popup_Yes", NoTerm = "Popup_No";

    public Action? yesAction, noAction;
    public bool closePopupWhenYes = true, closePopupWhenNo = true;
    public Label textTitle = null!, textDesc = null!, textYes = null!, textNo = null!;
    public Button buttonYes = null!, buttonNo = null!;

    /// <summary>
    /// Sets the question and the answers. Each term is the key of a translated text. Without terms of their own, the buttons say yes and
    /// no.
    /// </summary>
    public void SetAskSetting(string titleTerm, string descTerm, bool closePopupWhenYes, bool closePopupWhenNo,
        Action? yesAction, Action? noAction, string yesTerm = "", string noTerm = "")
    {
        this.yesAction = yesAction;
        this.noAction = noAction;
        this.closePopupWhenYes = closePopupWhenYes;
        this.closePopupWhenNo = closePopupWhenNo;
        textTitle.Term = titleTerm;
        textDesc.Term = descTerm;
        textYes.Term = yesTerm == "" ? YesTerm : yesTerm;
        textNo.Term = noTerm == "" ? NoTerm : noTerm;
    }

    public void SelectYes()
    {
        var action = yesAction;
        if (closePopupWhenYes) OnPopupClose();
        action?.Invoke();
    }

    public void SelectNo()
    {
        var action = noAction;
        if (closePopupWhenNo) OnPopupClose();
        action?.Invoke();
    }

    /// <summary>Clears what the last question has set.</summary>
    public override void OnPopupOpen()
    {
        canBackButtonClose = useBackBlockClose = true;
        SetAskSetting("", "", true, true, null, null);
    }

    protected override void OnWake()
    {
        base.OnWake();
        buttonYes.Clicked += SelectYes;
        buttonNo.Clicked += SelectNo;
    }
}
