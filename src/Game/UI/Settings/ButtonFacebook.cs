/*
 * Toggles the player's social login from one button: a press asks for confirmation before a
 * logout, or starts the login at once. Both paths end by raising FacebookLoginChanged, and
 * RefreshText, subscribed from wake to destroy, then sets the label from the current login state.
 */
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.Net;
using Velmorra.Services;

namespace Velmorra.UI;

/// <summary>The button that logs the player in to their social account, or out of it.</summary>
public sealed class ButtonFacebook : Component
{
    public void RefreshText() =>
        ((Button)Object).Label.Term = FacebookManager.IsLoggedIn ? "Setting_Menu_Button_Facebook_Logout" : "Setting_Menu_Button_Facebook_Login";

    public void OnPressButton()
    {
        if (FacebookManager.IsLoggedIn) PopupSettings.Ask(PopupSettings.IsSignedIn ? "Popup_Facebook_Logout_Other" : "Popup_Facebook_Logout_Desc", LogOut);
        else FacebookLoginProcess().Forget();
    }

    protected override void OnWake()
    {
        ((Button)Object).Clicked += OnPressButton;
        PlayerDataManager.AddEvent(PlayerDataManager.EventType.FacebookLoginChanged, RefreshText);
    }

    protected override void OnEnable() => RefreshText();

    protected override void OnDestroy() => PlayerDataManager.RemoveEvent(PlayerDataManager.EventType.FacebookLoginChanged, RefreshText);

    /// <summary>
    /// Raises the event only after the logout call, because its listeners read the login state
    /// again when it comes.
    /// </summary>
    internal static void LogOut()
    {
        FacebookManager.Instance.CallFBLogout();
        PlayerDataManager.PlayEvent(PlayerDataManager.EventType.FacebookLoginChanged);
    }

    async Task FacebookLoginProcess()
    {
        Loading.Instance.ShowLoading("");
        PopupNeeds.Team.DisconnectChat();
        var login = FacebookManager.Instance.CallFBLogin();
        // Also stops waiting once the full settings popup is no longer the current one, so a login
        // that never completes can't hold the loading overlay forever. The task may therefore
        // still be running here, and IsLoggedIn decides what follows, not the task's result.
        await Async.Until(() => login.IsCompleted || PopupManager.Instance.GetCurrentPopupType() != E_Popup.PopupSettings_Full);
        PopupNeeds.Team.ReconnectChat();
        if (!FacebookManager.IsLoggedIn)
        {
            Loading.Instance.HideLoading();
            return;
        }
        // The new login keeps the loading overlay, and removes it at the end.
        BackgroundSyncManager.Instance.ReLogin(facebookLogin: true);
        PlayerDataManager.PlayEvent(PlayerDataManager.EventType.FacebookLoginChanged);
    }
}
