/*
 * Explains the pass in five numbered steps, two rows of two and a last one centred below, with two
 * arrows. The template places the same step and arrow objects that the properties hand to the base
 * class.
 */
using Velmorra.Engine;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.UI;

namespace Velmorra.Shop;

/// <summary>What keys are for, and what the pass gives.</summary>
public sealed class PopupVIPPassInfo : PopupGuide
{
    public static readonly Template Template = new(nameof(PopupVIPPassInfo), static () =>
    {
        var popup = new PopupVIPPassInfo();
        return new PopupFrame(popup, PopupFrame.Wide, 1190)
        {
            Ribbon = Look.PurpleRibbon,
            Skin = Look.PurpleFrame,
            Title = { Term = "Popup_VIPPass_Info_Title" },
            Content = { popup.ObjSteps, popup.ObjArrows },
            Buttons = { new Button(Look.Green) { Label = { Term = "Popup_OK" }, Clicked = popup.OnPopupClose } },
        };
    });

    protected override Rect[] ObjSteps { get; } = [Step(1, -148, 322), Step(2, 148, 322), Step(3, -148, 10), Step(4, 148, 10), Step(5, 0, -302)];
    protected override Image[] ObjArrows { get; } = [Arrow(0, 374, 0), Arrow(0, 172, -90)];

    /// <summary>
    /// The number picks both picture and text, so step 3 needs Popup_VIPPass_Info_3. The call goes
    /// to the inherited overload with four arguments, not back to this one.
    /// </summary>
    static Rect Step(int number, float x, float y) => Step(PassGuide.Picture(number), $"Popup_VIPPass_Info_{number}", x, y);
}
