/*
 * Builds a guide of four numbered steps and two arrows, and can run a callback when it closes. The
 * template creates the popup together with its frame, and the OK button closes it. Init has to
 * come before closing, since the callback is read only then.
 */
using Velmorra.Engine;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.UI;

namespace Velmorra.Story;

/// <summary>The guide to the job list: how won levels turn into furnished rooms.</summary>
public sealed class PopupJopListInfo : PopupGuide
{
    public static readonly Template Template = new("PopupJopListInfo", static () =>
    {
        var popup = new PopupJopListInfo();
        return new PopupFrame(popup, PopupFrame.Wide, 900)
        {
            Title = { Term = "Popup_JobGuide_Title" },
            Content = { popup.ObjSteps, popup.ObjArrows },
            Buttons = { new Button(Look.Green) { Label = { Term = "Popup_OK" }, Clicked = popup.OnPopupClose } },
        };
    });

    Action? endAction;

    /// <summary>
    /// Steps 1 and 2 form the upper row, 3 and 4 the lower one.
    /// </summary>
    protected override Rect[] ObjSteps { get; } = [Step(1, -148, 168), Step(2, 148, 168), Step(3, -148, -156), Step(4, 148, -156)];
    protected override Image[] ObjArrows { get; } = [Arrow(0, 220, 0), Arrow(0, 10, -90)];

    /// <summary>
    /// Null means that nothing follows the guide, as when the job list opens it.
    /// </summary>
    public void Init(Action? action) => endAction = action;

    protected override void OnPopupClosed() => endAction?.Invoke();

    static Rect Step(int number, float x, float y) => Step(JobGuide.Picture(number), $"Popup_JobGuide_{number}", x, y);
}
