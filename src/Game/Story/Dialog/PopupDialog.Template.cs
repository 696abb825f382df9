using Velmorra.Engine;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.UI;

namespace Velmorra.Story;

public sealed partial class PopupDialog
{
    /// <summary>The popup with its parts, from the back to the front.</summary>
    public static readonly Template Template = new("PopupDialog", static () =>
    {
        var popup = new PopupDialog { isOpenTweening = false, useBackBlockClose = false, canOverlapPopup = true, colorBackBlock = Color.Clear };
        popup.btnAuto.Clicked = popup.OnClickAuto;
        return new Rect
        {
            Anchors = Anchors.Fill, Components = { popup },
            Children =
            {
                popup.background,
                FromBelow(popup.pnPhoneBg),
                popup.stage,
                popup.imgInsert,
                popup.pnSpeech,
                popup.pnNarration,
                FromBelow(popup.pnMessageBg),
                popup.pnSelect,
                popup.textTouchToSkip,
                new Rect
                {
                    Name = "Buttons", Anchors = Anchors.Fill, Components = { new SafeArea() },
                    Children =
                    {
                        popup.btnAuto,
                        new Button(Look.Blue, 236, 66) { Name = "Skip", Label = { Term = "Popup_Dialog_Button_Skip" }, Anchors = Anchors.TopLeft, X = 310, Y = -46, Clicked = popup.OnClickSkip },
                    },
                },
            },
        };
    });

    /// <summary>
    /// Lets the phone or the chat be seen whole in a tall window as it slides in. It is so high that its middle is still far outside when it
    /// appears, so its parent, which stays in place, has to say this.
    /// </summary>
    static Rect FromBelow(Rect screen) => new() { SeenBeyond = PopupFrame.SeenBeside, Children = { screen } };

    readonly DialogBackground background = new();
    readonly DialogStage stage = new();
    readonly DialogBubble pnSpeech = new();

    /// <summary>The words of the narrator, set like the captions of a film.</summary>
    readonly Label txtNarration =
        new(Look.Body with { Fill = Color.White, Stroke = Look.Plum, StrokeWidth = 5, Size = 33 }) { IsRich = true, Y = -170, Width = 620, Height = 150 };

    readonly Image imgInsert = new() { Name = "Picture", Active = false };
    readonly Image pnNarration;

    readonly Label textTouchToSkip = new(Look.Title with { Size = 24, Stroke = Look.Plum }) { Term = "Popup_Dialog_Tap", Anchors = Anchors.Bottom, Y = 46 };
    /// <summary>Switches the auto mode. No room has props in this corner, so the button hides nothing important.</summary>
    readonly Button btnAuto = new(Look.Blue, 170, 66) { Name = "Auto", Anchors = Anchors.TopLeft, X = 97, Y = -46 };

    PopupDialog()
    {
        markers = new(SetMotionEffect);
        pnPhoneBg = new(OnClickOk, OnClickClose);
        pnMessageBg = new(OnClickMessage, pnSelectPhone);
        pnNarration = new("Speech_Shade") { Name = "Narration", Anchors = Anchors.BottomEdge, Pivot = new(0.5f, 0), Active = false, Children = { txtNarration } };
    }
}
