/*
 * Builds the popup that asks for a name, in one version for a first name and one for a change.
 * Both share the layout and differ in the description and in isPopup, which the click and success
 * handlers read later. Build creates the component first, so that the buttons and the field can
 * call its methods, and leaves the field in inputName for them.
 */
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using Velmorra.Framework;

namespace Velmorra.UI;

public sealed partial class PopupEnterName
{
    public static readonly Template First = new("PopupEnterName", static () => Build(isPopup: false));
    public static readonly Template Change = new("PopupChangeName", static () => Build(isPopup: true));

    static SceneObject Build(bool isPopup)
    {
        var popup = new PopupEnterName { isPopup = isPopup };
        // Hidden at first, then shown by the field's Changed handler only while there is text. It
        // has to exist before the field, which holds it as a child.
        var remove = new Button(null, 44, 44) { Icon = "Icon_Clear", Anchors = Anchors.Right, X = -36, Active = false, Clicked = popup.OnClickRemoveName };
        return new PopupFrame(popup, PopupFrame.Medium, 640)
        {
            HasCross = true,
            Title = { Term = "Popup_Name_Title" },
            Content =
            {
                new Label(Look.Body) { Term = isPopup ? "Popup_Name_Change" : "Popup_Name_Desc", Y = 156, Width = 500, Height = 76 },
                // Toasts about the name rise in front of this picture.
                new Image("Girl_Portrait_Cheer", 186, 186) { Y = -92 },
                (popup.inputName = new(500, 76, Texts.Get("Popup_Name_Hint"))
                {
                    Y = 66,
                    MaxLength = Nicknames.MaxLength,
                    Filter = OnValidateInput,
                    Entered = popup.OnClickEnter,
                    Changed = text => remove.Active = text != "",
                    Children = { remove },
                }),
            },
            Buttons = { new Button(Look.Green) { Label = { Term = "Popup_OK" }, Clicked = popup.OnClickEnter } },
        };
    }
}
