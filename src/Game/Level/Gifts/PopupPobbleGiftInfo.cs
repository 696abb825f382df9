/*
 * Builds the popup that explains the streak's gifts: the live giftUI on top, then three fixed
 * rows, each with a gift box and its pieces. Build makes the popup object first, because the frame
 * takes its giftUI as content and its OnClickGameStart as the button's action. Opening refreshes
 * giftUI, and Init supplies what the button starts.
 */
using Velmorra.Engine;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.Services;

namespace Velmorra.Level;

/// <summary>Explains the gifts of a winning streak.</summary>
public sealed class PopupPobbleGiftInfo : Popup
{
    public static readonly Template Template = new(nameof(PopupPobbleGiftInfo), Build);

    readonly ContinuousGiftUI giftUI = new() { Y = 184 };
    Action? onClickStart;

    public override void OnPopupOpen()
    {
        AppEventManager.OnPopupOpenCheck();
        giftUI.UpdateState();
    }

    public void Init(Action? onClickStart) => this.onClickStart = onClickStart;

    public void OnClickGameStart()
    {
        // Closes first, so the start action runs after the popup's own closing; without an Init
        // action the button only closes.
        OnPopupClose();
        onClickStart?.Invoke();
    }

    static SceneObject Build()
    {
        var popup = new PopupPobbleGiftInfo();
        return new PopupFrame(popup, PopupFrame.Medium, 800)
        {
            HasCross = true,
            Title = { Term = "Popup_PobbleGift_Title" },
            Content =
            {
                popup.giftUI,
                new Label(Look.Body) { Term = "Popup_PobbleGift_Desc", Y = 74, Width = 510, Height = 106 },
                Step(1, -36, "S2", "S1V"), Step(2, -124, "S2", "S1V", "S3"), Step(3, -212, "S2", "S1V", "S3", "S4"),
            },
            Buttons = { new Button(Look.Green) { Label = { Term = "Popup_PobbleGift_Button" }, Clicked = popup.OnClickGameStart } },
        };
    }

    /// <summary>Makes the row that shows a gift box and what it holds.</summary>
    static Rect Step(int step, float y, params string[] pieces)
    {
        var row = new Rect(460, 84) { Y = y, Children = { new Image(ContinuousGiftUI.Picture(step), 82, 82) { X = -180, KeepsAspect = true } } };
        // Pieces run rightwards 78 apart: four of them stand at -70, 8, 86 and 164, which still
        // fits the 460 wide row.
        for (int i = 0; i < pieces.Length; i++) row.Children.Add(new Image(pieces[i], 64, 64) { X = -70 + i * 78 });
        return row;
    }
}
