using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Storage;
using Velmorra.Framework;

namespace Velmorra.Events;

/// <summary>Introduces the cookie event as soon as the player can win cookies, unless the player has found it before.</summary>
public static class FirstCookies
{
    const string Shown = "Popup_PobbleCookie";

    /// <summary>
    /// Whether the player has seen the event's popup. The popup itself notes that, but only on this device. The player's record tells whether
    /// boxes were opened there on another one.
    /// </summary>
    public static bool AreKnown
    {
        get => Preferences.GetInt(Shown) != 0 || PlayerDataManager.GetAllPobbleCookieData().Exists(static cookies => cookies.status != 0);
        set => Preferences.SetInt(Shown, value ? 1 : 0);
    }

    internal static IEnumerator<Wait>? Show() =>
        PlayerDataManager.Level >= OptionDataManager.PobbleCookieStartLevel && !AreKnown
        && PlayerDataManager.GetRunningPobbleCookieData()?.GetState() is 0 or 1
            ? Open() : null;

    static IEnumerator<Wait> Open()
    {
        var popup = PopupManager.Instance.Open(E_Popup.PopupPobbleCookie);
        yield return Wait.Until(() => !popup.Object.IsRunning);
    }
}
