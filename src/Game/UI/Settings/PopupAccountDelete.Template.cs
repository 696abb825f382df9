/*
 * Builds the popup for deleting an account as three pages and three red buttons, one of each per
 * step, plus a green button that closes the popup. Build fills the fields of a new popup first and
 * then hands the same objects to the frame, so the popup's handlers and the screen share them.
 */
using Velmorra.Engine;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using Velmorra.Framework;

namespace Velmorra.UI;

public sealed partial class PopupAccountDelete
{
    public static readonly Template Template = new(nameof(PopupAccountDelete), Build);

    TextField inputMesh = null!;
    Rect[] pages = [];
    Button[] buttons = [];

    static SceneObject Build()
    {
        var popup = new PopupAccountDelete();
        // Must exist before the pages, since the second one takes it as a child. Enter runs the
        // same handler as the second button.
        popup.inputMesh = new(400, 76) { Y = -96, MaxLength = 12, Changed = popup.CheckInput, Entered = popup.OnClickStep_2 };
        popup.pages =
        [
            Page("Girl_Portrait_Worried", "Pop_AccountDeletion_Desc"),
            Page("Girl_Portrait_Worried", "Pop_AccountDeletion_Confirm", popup.inputMesh),
            Page("Girl_Portrait_Worried", "Pop_AccountDeletion_Last"),
        ];
        // Same order as the pages: index 1 is the page with the text field and the button for
        // OnClickStep_2.
        popup.buttons =
        [
            Next("Pop_AccountDeletion_Next", popup.OnClickStep_1),
            Next("Pop_AccountDeletion_Next", popup.OnClickStep_2),
            Next("Pop_AccountDeletion_Delete", popup.OnClickStep_3),
        ];
        return new PopupFrame(popup, PopupFrame.Medium, 660)
        {
            Title = { Term = "Pop_AccountDeletion_Title" },
            Content = { popup.pages },
            Buttons = { popup.buttons, new Button(Look.Green) { Label = { Term = "Pop_AccountDeletion_Keep" }, Clicked = popup.OnPopupClose } },
        };
    }

    /// <summary>
    /// With a field, the text moves up from -60 to -4 and shrinks from 180 to 76 in height, which
    /// leaves room for the field at -96.
    /// </summary>
    static Rect Page(string portrait, string term, TextField? field = null)
    {
        var page = new Rect
        {
            Anchors = Anchors.Fill,
            Children =
            {
                new Image(portrait, 170, 170) { Y = 124 },
                new Label(Look.Body) { Term = term, Y = field == null ? -60 : -4, Width = 510, Height = field == null ? 180 : 76 }.With("word", Word),
            },
        };
        if (field != null) page.Children.Add(field);
        return page;
    }

    static Button Next(string term, Action clicked) => new(Look.Red) { Label = { Term = term }, Clicked = clicked };
}
