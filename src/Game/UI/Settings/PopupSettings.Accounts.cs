/*
 * Signs the player in and out with the second account and swaps its two rows to match. A login
 * ends in OnLogin, which stores the user id before it shows the new row and has the background
 * sync log in again. Signing out goes through a question, and its yes clears the id.
 */
using Velmorra.Data;
using Velmorra.Framework;
using Velmorra.Net;
using Velmorra.Services;

namespace Velmorra.UI;

/// <summary>Signing in and out with the second kind of account, beside that of the social network.</summary>
public sealed partial class PopupSettings
{
    static readonly IAppleSignIn appleSignIn = new SampleSignIn();

    public void OnClickAppleLogin() => appleSignIn.Login(OnLogin);

    public void OnLogin(AppleSignInResult args)
    {
        // A failed login changes nothing: the stored id and the visible row stay.
        if (args.Error != null) return;
        PlayerDataManager.SetAppleUserId(args.UserId);
        OnLoginUI();
        OnCompleteAppleSignIn();
    }

    public static void OnCompleteAppleSignIn() => BackgroundSyncManager.Instance.ReLogin(appleLogin: true);

    public void OnLoginUI() => ShowAccount(isSignedIn: true);

    public void SetLogOut() => ShowAccount(isSignedIn: false);

    /// <summary>Asks whether to sign out. This logs the player out of the social network too.</summary>
    public void OnClickLogOut()
    {
        // Comes first, so a player signed in to both accounts gets one question, and a yes ends
        // both.
        if (FacebookManager.IsLoggedIn) Ask("Popup_Facebook_Logout_Desc", () =>
        {
            ButtonFacebook.LogOut();
            OnIOSLogOut();
        });
        else if (IsSignedIn) Ask("Popup_Apple_LogOut_Desc", OnIOSLogOut);
    }

    public void OnIOSLogOut()
    {
        SetLogOut();
        PlayerDataManager.SetAppleUserId("");
    }

    internal static bool IsSignedIn => LoginAccount.SignedIn != null;

    /// <summary>
    /// Index 0 is the row for signed-out players, as in Build. Exactly one of the two is active.
    /// </summary>
    void ShowAccount(bool isSignedIn) => (pnIOS[0].Active, pnIOS[1].Active) = (!isSignedIn, isSignedIn);

    internal static void Ask(string description, Action logOut) => ((PopupAsk)PopupManager.Instance.Open(E_Popup.PopupAsk)).SetAskSetting(
        "Popup_Facebook_Logout_Title", description, closePopupWhenYes: true, closePopupWhenNo: true, logOut, null);
}
