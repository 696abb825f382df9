using Velmorra.Framework;

namespace Velmorra.Teams;

/// <summary>The popup that blocks the screen while the game waits for the team service.</summary>
public sealed partial class MNTeam
{
    Popup? popupLoading;

    /// <summary>Opens the popup, unless it is already open. Does nothing outside the lobby, because nobody waits for teams there.</summary>
    public static void ShowLoading()
    {
        if (!IsLive || Instance.popupLoading is { } open && PopupManager.Instance.IsOpen(open)) return;
        Instance.popupLoading = PopupManager.Instance.Open(E_Popup.PopupLoading_1);
    }

    public static void HideLoading()
    {
        if (!IsLive || Instance.popupLoading is not { } loading) return;
        Instance.popupLoading = null;
        loading.OnPopupClose();
    }
}
