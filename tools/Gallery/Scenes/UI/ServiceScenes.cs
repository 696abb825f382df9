/*
 * Shows dialogs that are drawn in the system's manner, popups that ask the player something, and
 * the reward video. Sheet and About build a SystemDialog directly from text keys, while Asked
 * enters a sample player and lets PopupRoom open a real popup. The callbacks given to the dialogs
 * and the video do nothing, so a choice has no effect here.
 */
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.Services;

namespace Velmorra.Gallery;

/// <summary>The system's own dialogs, questions about reminders and accounts, and the video that is watched for a reward.</summary>
static class ServiceScenes
{
    /// <summary>
    /// Read once, when the class is initialised, so the texts must be available before anything
    /// touches this class.
    /// </summary>
    static readonly string[] permission = [Texts.Get("Notification_Permission_Allow"), Texts.Get("Notification_Permission_Deny")];

    public static readonly GalleryScene[] Scenes =
    [
        new("services/clip", () => VideoClip.Build(() => { }, () => { })) { After = 9.9f },
        new("services/permission", () => Sheet("Notification_Permission", permission)),
        new("services/accounts", () => Sheet("Account", "Nora Lindqvist", "Tomas Brandt", "Mei Sato", "Iris Okoro", Texts.Get("Account_Cancel"))),
        new("popups/not saved", () => About(@"C:\Users\Maximiliane\AppData\Local\Velmorra\preferences.json", "Save_Refused")),
        new("popups/damaged", () => About(@"C:\Users\Maximiliane\Downloads\Velmorra\assets\SpecData\Prod\map_data\120.bin", "File_Damaged")),
        new("popups/reminders", () => Asked(E_Popup.PopupNotifications)) { After = 1 },
        new("popups/reminders off", () => Asked(E_Popup.PopupNotifications_ON)) { After = 1 },
        new("popups/account", () => Asked(E_Popup.PopupFacebookLogIn)) { After = 1 },
        new("popups/account with another game", () => Asked(E_Popup.PopupAppleLogIn, hasChangedGame: true)) { After = 1 },
    ];

    static SceneObject Asked(E_Popup type, bool hasChangedGame = false)
    {
        SamplePlayer.Enter(new());
        // Set on each call, also to false, because the value is static and would otherwise carry
        // over from the scene with another game. It is in place before the popup opens, which
        // happens only once the room runs.
        PlayerDataManager.hasChangedGame = hasChangedGame;
        return PopupRoom.Of<Popup>(type, _ => { });
    }

    static SceneObject Sheet(string term, params string[] rows) => About("", term, rows);

    /// <summary>
    /// The term is the stem of two text keys: "Save_Refused" reads "Save_Refused_Title" and
    /// "Save_Refused_Desc". The file replaces {0} in the description, so a literal brace in that
    /// text has to be doubled. Without rows the dialog gets a single OK button.
    /// </summary>
    static SceneObject About(string file, string term, params string[] rows) => new()
    {
        Children =
        {
            Backdrop.Sky(),
            SystemDialog.Build(Texts.Get(term + "_Title"), string.Format(Texts.Culture, Texts.Get(term + "_Desc"), file),
                rows is [] ? [Texts.Get("Popup_OK")] : rows, _ => { }),
        },
    };
}
