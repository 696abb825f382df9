/*
 * Opens the settings and the popups reached from them, each in a chosen state. Of and Settings
 * enter a sample player and hand the popup to PopupRoom, which opens it a moment later and only
 * then runs the fill action. Fill actions press the popup's own handlers to reach later steps.
 * Full also replaces the static services for haptics and reminders, and AskForHelp the one that
 * opens the browser. The terms skip the sample player and are shown by SceneFirstLoad.
 */
using Velmorra.App;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Sound;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.UI;

namespace Velmorra.Gallery;

/// <summary>The settings, and what they lead to.</summary>
static class SettingsScenes
{
    public static readonly GalleryScene[] Scenes =
    [
        new("popups/settings", () => Settings(new())) { After = 1, IsScreen = true },
        new("popups/settings full", () => Full()) { After = 1 },
        new("popups/settings signed in", () => Full(static popup => ((PopupSettings)popup).OnLoginUI())) { After = 1 },
        new("popups/settings info", () => Full(popup => popup.Object.GetDown<OptionValueToggle_Notification>()!.OnClickInfoBtn())) { After = 2 },
        new("popups/settings no mail", () => Full(static _ => AskForHelp())) { After = 2 },
        new("popups/name", () => Of<PopupEnterName>(E_Popup.PopupEnterName)) { After = 1 },
        new("popups/name change", () => Of<PopupEnterName>(E_Popup.PopupChangeName_Obsolete,
            popup => PopupEnterName.OnValidateInput("", '2'))) { After = 0.5f },
        new("popups/delete 1", () => Of<PopupAccountDelete>(E_Popup.PopupAccountDelete)) { After = 1 },
        new("popups/delete 2", () => Of<PopupAccountDelete>(E_Popup.PopupAccountDelete, popup => popup.OnClickStep_1())) { After = 1 },
        new("popups/delete 3", () => Of<PopupAccountDelete>(E_Popup.PopupAccountDelete, DeleteReady)) { After = 1 },
        new("popups/notice", () => Of<PopupNotice>(E_Popup.PopupNotice,
            popup => popup.SetNoticeDesc("You did it!", "You have played every level there is. More are on their way."))) { After = 1 },
        new("popups/connection lost", () => Of<Popup>(E_Popup.PopupConnectionLost)) { After = 1 },
        new("popups/loading", Waiting) { After = 1 },
        new("popups/terms", static () => PopupRoom.With(AskToAgree)) { After = 1 },
    ];

    /// <summary>
    /// T must be the class that the popup type really opens as, since PopupRoom casts to it before
    /// the fill action runs.
    /// </summary>
    static SceneObject Of<T>(E_Popup type, Action<T>? fill = null) where T : Popup
    {
        SamplePlayer.Enter(new() { uid = 48210377 });
        return PopupRoom.Of<T>(type, popup => fill?.Invoke(popup));
    }

    /// <summary>
    /// The record is copied with a fixed uid, so a uid set by the caller is replaced. The fill
    /// action receives a plain Popup and has to cast for members of PopupSettings.
    /// </summary>
    static SceneObject Settings(UserData record, Action<Popup>? fill = null)
    {
        SamplePlayer.Enter(record with { uid = 48210377 });
        return PopupRoom.Of<Popup>(E_Popup.PopupSettings_Full, popup => fill?.Invoke(popup));
    }

    /// <summary>A player with a name and a team, on a device that can do everything.</summary>
    static SceneObject Full(Action<Popup>? fill = null)
    {
        // Settings only prepares the room. The popup opens 0.1 seconds after the room starts to
        // act, so the team and the services set below are in place by then.
        var room = Settings(new() { nickname = "Rosalind" }, fill);
        PlayerDataManager.guild_id = 3;
        Haptics.Device = new Felt();
        Reminders.Service = new Shown();
        return room;
    }

    static void AskForHelp()
    {
        // Replaced before the call, so that the request to open an address is answered with false
        // and no browser starts.
        Browser.Opener = static _ => Task.FromResult(false);
        ButtonCS.GoToCustomerService().Forget();
    }

    /// <summary>
    /// Goes through the steps in the player's order: the first click, the typed word, the second
    /// click. The word comes from the popup's class, so this still matches when the word changes.
    /// </summary>
    static void DeleteReady(PopupAccountDelete popup)
    {
        popup.OnClickStep_1();
        popup.Object.GetDown<TextField>()!.Text = PopupAccountDelete.Word;
        popup.OnClickStep_2();
    }

    /// <summary>
    /// The yield break makes this an iterator, as PopupRoom.With requires. The popup is therefore
    /// shown on the first step of the room and not when the method is called.
    /// </summary>
    static IEnumerator<Wait> AskToAgree()
    {
        SceneFirstLoad.ShowTermsPopup(null);
        yield break;
    }

    /// <summary>
    /// The loading popup is opened from the fill action, so the name popup is already open beneath
    /// it.
    /// </summary>
    static SceneObject Waiting() => Of<PopupEnterName>(E_Popup.PopupEnterName, _ => PopupManager.Instance.Open(E_Popup.PopupLoading_1));

    sealed class Felt : IHaptics
    {
        public void Play(Haptic haptic) { }
    }

    /// <summary>
    /// Claims that reminders are available but shows none: each call of Show returns the same
    /// number, 0, and Remove has nothing to take away.
    /// </summary>
    sealed class Shown : INotificationService
    {
        public bool IsAvailable => true;
        public uint Show(Reminder reminder) => 0;
        public void Remove(uint shown) { }
    }
}
