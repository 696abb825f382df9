using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Storage;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.UI;

namespace Velmorra.App;

/// <summary>
/// Asks new players to accept the terms of service, if the game has any. The question stays open until they do, also while they
/// read the terms.
/// </summary>
public sealed partial class SceneFirstLoad
{
    const string AgreedKey = "AGREE_TERMS";

    static Task ShowAgreeTermsAndATT()
    {
        if (GameSettings.Current.termsPage == "" || Preferences.GetBool(AgreedKey)) return Task.CompletedTask;
        var agreed = new TaskCompletionSource();
        ShowTermsPopup(agreed.SetResult);
        return agreed.Task;
    }

    /// <summary>The callback runs once the player has accepted the terms.</summary>
    public static void ShowTermsPopup(Action? callback)
    {
        var ask = (PopupAsk)PopupManager.Instance.Open(E_Popup.PopupAsk);
        ask.SetAskSetting("Pop_TermsOfService_Title", "Pop_TermsOfService_Desc", closePopupWhenYes: true, closePopupWhenNo: false,
            Accept, static () => ReadTerms().Forget(), "Pop_TermsOfService_Allow", "Pop_TermsOfService_Terms");
        ask.canBackButtonClose = ask.useBackBlockClose = false;

        void Accept()
        {
            Preferences.SetBool(AgreedKey, true);
            Preferences.FlushInBackground();
            callback?.Invoke();
        }
    }

    /// <summary>Opens the terms in the browser. If none opens, the player is shown their address.</summary>
    static async Task ReadTerms()
    {
        string language = Texts.Culture.Name, page = GameSettings.Current.termsPage + (language == "en" ? "" : $"?lang={language}");
        if (!await Browser.Open(page)) SimpleAlert.ShowAlert(PopupManager.Instance.Stage, page, 0);
    }
}
