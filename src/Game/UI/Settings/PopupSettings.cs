using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Sound;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.Services;

namespace Velmorra.UI;

/// <summary>The settings: the switches for this device, the player's name and accounts, and the way to the support.</summary>
public sealed partial class PopupSettings : Popup
{
    const float ToastHeight = 120;

    public override void OnPopupOpen() => AppEventManager.OnPopupOpenCheck();

    /// <summary>Updates all rows whenever the popup is on top, for example after a notice that a sign-in has failed.</summary>
    public override void OnPopupShow()
    {
        base.OnPopupShow();
        SettingUI();
    }

    /// <summary>Hides the rows that have no use for this player or on this device, and makes the popup only as high as the rest.</summary>
    public void SettingUI()
    {
        ShowAccount(IsSignedIn);
        teamSearch.Active = teamLeave.Active = teamChat.Active = PlayerDataManager.guild_id != 0;
        vibration.Active = Haptics.Device != null;
        reminders.Active = Reminders.IsAvailable;
        textVersion.With("version", AppVersion.Text).With("user", $"{PlayerDataManager.UserID}");
        rows.Arrange();
        ((Rect)Object).Height = ((Rect)rows.Object).Height + Around;
    }

    public static void OnClickAccountRemove() => PopupManager.Instance.Open(E_Popup.PopupAccountDelete);

    public static void OnClickTeamLeave()
    {
        if (PlayerDataManager.guild_id == 0) SimpleAlert.ShowOverPopups("Message_Join_Team", ToastHeight);
        else PopupNeeds.Team.AskToLeave();
    }

    public static void OnClickTeamSearch() => PopupNeeds.Team.OpenSearch();

    public static void OnClickNickName()
    {
        if (PlayerDataManager.IsGetChangeName()) SimpleAlert.ShowOverPopups("Message_Cannot_Change_Name", ToastHeight);
        else PopupManager.Instance.Open(E_Popup.PopupChangeName_Obsolete);
    }
}
