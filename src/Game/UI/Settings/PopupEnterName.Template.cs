using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using Velmorra.Framework;

namespace Velmorra.UI;

public sealed partial class PopupEnterName
{
    public static readonly Template First = new("PopupEnterName", static () => Build(isChange: false));
    public static readonly Template Change = new("PopupChangeName", static () => Build(isChange: true));

    static SceneObject Build(bool isChange)
    {
        var popup = new PopupEnterName { isPopup = isChange };
        var remove = new Button(null, 44, 44) { Icon = "Icon_Clear", Anchors = Anchors.Right, X = -36, Active = false, Clicked = popup.OnClickRemoveName };
        return new PopupFrame(popup, PopupFrame.Medium, 530)
        {
            HasCross = true,
            Title = { Term = "Popup_Name_Title" },
            Content =
            {
                new Image("Girl_Portrait_Cheer", 140, 140) { X = -180, Y = 76 },
                new Label(Look.Body) { Term = isChange ? "Popup_Name_Change" : "Popup_Name_Desc", X = 78, Y = 76, Width = 350, Height = 110 },
                // What is said about the name comes to rest above it.
                (popup.inputName = new(500, 76, Texts.Get("Popup_Name_Hint"))
                {
                    Y = -76,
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
