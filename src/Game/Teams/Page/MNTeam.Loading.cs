using Velmorra.Framework;

namespace Velmorra.Teams;

/// <summary>Holds the player back while a team is asked something.</summary>
public sealed partial class MNTeam
{
    Popup? popupLoading;

    /// <summary>Only in the lobby: elsewhere nobody waits for teams. There is never more than one.</summary>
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
