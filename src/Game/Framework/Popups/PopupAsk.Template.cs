/*
 * Builds the popup's object tree in code and hands its labels and buttons to the fields that
 * SetAskSetting and OnWake rely on.
 */
using Velmorra.Engine;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;

namespace Velmorra.Framework;

public sealed partial class PopupAsk
{
    public static readonly Template Template = new(nameof(PopupAsk), Build);

    static SceneObject Build()
    {
        var popup = new PopupAsk();
        var frame = new PopupFrame(popup, PopupFrame.Medium, 430)
        {
            Content = { (popup.textDesc = new(Look.Body) { Anchors = Anchors.Fill }) },
            Buttons = { (popup.buttonNo = new(Look.Orange)), (popup.buttonYes = new(Look.Green)) },
        };
        // Reading Title makes the ribbon, which also lowers the top of the content.
        popup.textTitle = frame.Title;
        popup.textYes = popup.buttonYes.Label;
        popup.textNo = popup.buttonNo.Label;
        return frame;
    }
}
