using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Storage;
using Velmorra.Framework;

namespace Velmorra.Events;

/// <summary>Introduces the cookies once, as soon as some can be won.</summary>
static class FirstCookies
{
    const string Shown = "Popup_PobbleCookie";

    public static IEnumerator<Wait>? Show() =>
        PlayerDataManager.Level >= OptionDataManager.PobbleCookieStartLevel && Preferences.GetInt(Shown) == 0 && PlayerDataManager.GetRunningPobbleCookieData() != null ? Open() : null;

    static IEnumerator<Wait> Open()
    {
        Preferences.SetInt(Shown, 1);
        var popup = PopupManager.Instance.Open(E_Popup.PopupPobbleCookie);
        yield return Wait.Until(() => !popup.Object.IsRunning);
    }
}
