using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Regional;
using Velmorra.Engine.Storage;
using Velmorra.Framework;

namespace Velmorra.App;

/// <summary>The terms of service: the question comes again after each look at them.</summary>
public sealed partial class SceneFirstLoad
{
    Action? pendingShowTermsPopupData;

    /// <summary>The callback runs once they are accepted.</summary>
    public void ShowTermsPopup(Action? callback)
    {
        var ask = (PopupAsk)PopupManager.Instance.Open(E_Popup.PopupAsk);
        ask.SetAskSetting("Pop_TermsOfService_Title", "Pop_TermsOfService_Desc", closePopupWhenYes: true, closePopupWhenNo: true,
            yesAction: Accept, noAction: ReadTerms, yesTerm: "Pop_TermsOfService_Allow", noTerm: "Pop_TermsOfService_Terms");
        ask.canBackButtonClose = ask.useBackBlockClose = false;

        void Accept()
        {
            Preferences.SetBool("AGREE_TERMS", true);
            callback?.Invoke();
        }

        void ReadTerms()
        {
            pendingShowTermsPopupData = () => ShowTermsPopup(callback);
            string language = SystemLanguage.Code;
            Browser.Open(GameSettings.Current.termsPage + (language == "en" ? "" : $"?lang={language}"));
        }
    }

    protected override void OnWake()
    {
        base.OnWake();
        AppSignals.Focus += OnFocus;
    }

    protected override void OnDestroy()
    {
        AppSignals.Focus -= OnFocus;
        base.OnDestroy();
    }

    /// <summary>Reading a page takes the focus from the window, not the window itself.</summary>
    void OnFocus(bool focused)
    {
        if (!focused) return;
        var ask = pendingShowTermsPopupData;
        pendingShowTermsPopupData = null;
        ask?.Invoke();
    }
}
