/*
 * Opens question popups, alone or piled up, through the real PopupManager. Pile runs as timed
 * steps inside PopupRoom: it opens three popups, then sends the Escape key once for each of them.
 * The waits leave time between the steps, so changing one shifts all that follow.
 */
using Velmorra.Engine;
using Velmorra.Engine.Input;
using Velmorra.Framework;

namespace Velmorra.Gallery;

/// <summary>Popups over each other, closed one by one with the back key.</summary>
static class UIPopups
{
    public static readonly GalleryScene[] Scenes =
    [
        new("popups/ask", () => PopupRoom.Of<PopupAsk>(E_Popup.PopupAsk, FillQuestion)) { After = 0.8f },
        new("popups/stack", () => PopupRoom.With(Pile)) { After = 1.5f },
    ];

    static void FillQuestion(PopupAsk ask) =>
        ask.SetAskSetting("Leave the level?", "You will lose a life and all the pieces you have collected.", true, true, null, null);

    /// <summary>Three popups, of which the second hides the first and the third lies over the second.</summary>
    static IEnumerator<Wait> Pile()
    {
        // Must come before the notice is opened: the manager then builds it from this template,
        // and the cast to FrameworkPopupNotice below depends on that.
        PopupList.Instance!.dicPopupList[E_Popup.PopupNotice] = FrameworkPopupNotice.Template;
        yield return Wait.Seconds(0.1f);
        Question("First", "The popup below.");
        yield return Wait.Seconds(0.5f);
        Question("Second", "It hides the first one while it is open.");
        yield return Wait.Seconds(0.5f);
        var notice = PopupManager.Instance.Open(E_Popup.PopupNotice, isCanOverlay: true, isOverlay: true);
        ((FrameworkPopupNotice)notice).SetNoticeDesc("The third lies over the second. The back key closes them one by one.");
        // The popups open at about 0.1, 0.6 and 1.1 seconds and the taps follow at about 1.7, 2.3
        // and 2.9. The scene's After of 1.5 falls between, while the whole pile is open.
        for (int i = 0; i < 3; i++)
        {
            yield return Wait.Seconds(0.6f);
            InputQueue.Tap(Key.Escape);
        }
    }

    static void Question(string title, string text) =>
        ((PopupAsk)PopupManager.Instance.Open(E_Popup.PopupAsk)).SetAskSetting(title, text, true, true, null, null);
}
