/*
 * Builds a guide popup of four pictured steps, two above two, with arrows. The template creates
 * the popup first, then puts its steps and arrows into a frame whose button closes it. Small
 * static methods compose the pictures, and Step pairs each with a numbered text.
 */
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.UI;

namespace Velmorra.Events;

/// <summary>Where tickets come from, and what they are for.</summary>
public sealed class PopupPhotoAlbumInfo : PopupGuide
{
    public static readonly Template Template = new(nameof(PopupPhotoAlbumInfo), static () =>
    {
        var popup = new PopupPhotoAlbumInfo();
        return new PopupFrame(popup, PopupFrame.Wide, 880)
        {
            Title = { Term = "Album_Info_Title" },
            Content = { popup.ObjSteps, popup.ObjArrows },
            Buttons = { new Button(Look.Green) { Label = { Term = "Popup_OK" }, Clicked = popup.OnPopupClose } },
        };
    });

    /// <summary>
    /// The initializer runs once per popup, so the template and later readers get the same objects
    /// instead of new ones.
    /// </summary>
    protected override Rect[] ObjSteps { get; } =
    [
        Step(Tickets(), 1, -148, 166), Step(OnePiece(), 2, 148, 166),
        Step(Box(), 3, -148, -146), Step(Twice(), 4, 148, -146),
    ];
    protected override Image[] ObjArrows { get; } = [Arrow(0, 218, 0), Arrow(0, 16, -90)];

    /// <summary>
    /// The string argument selects the inherited overload, so this doesn't call itself. Step 3 gets
    /// the term Album_Info_3.
    /// </summary>
    static Rect Step(Rect picture, int number, float x, float y) => Step(picture, $"Album_Info_{number}", x, y);

    static Rect Tickets() => new()
    {
        Children =
        {
            Thing("Icon_Calendar", -66, 20, 92), Thing("Cookies_Jar4", 66, 20, 92),
            Thing("Fx_Glow", 0, -20, 150, Color.Hex(0xfff0a0)), Thing("Icon_Ticket", 0, -22, 104),
        },
    };

    static Rect OnePiece() => new() { Children = { Photo(1), Thing("Icon_Ticket", 84, -56, 72) } };

    /// <summary>The picture for a complete photo: its reward box. The photo itself stays a surprise.</summary>
    static Rect Box() => new() { Children = { Thing("Fx_Glow", 0, 0, 230, Color.Hex(0xfff0a0)), Thing("Tab_Album", -52, 8, 100), Thing("Box3", 50, -6, 124) } };

    static Rect Twice() => new() { Children = { Thing("Fx_Glow", 0, 0, 210, Color.Hex(0xffc0d4)), Thing("Icon_LifeUnlimited", 0, 0, 124) } };

    /// <summary>The album's first photo, with the given pieces found.</summary>
    static PhotoView Photo(params int[] found)
    {
        // Two rims of 18 leave 178 of the 214 for the photo. If there is no album 1, the sheet
        // stays without picture and cards.
        var view = new PhotoView(214) { X = -6, Y = 2 };
        if (SpecDataManager.Instance.GetCollectAlbum(1) is { } photo) view.Show(photo, found);
        return view;
    }

    /// <summary>
    /// Null stands for white, since Color.White is no compile-time constant and can't be a default
    /// value.
    /// </summary>
    static Image Thing(string picture, float x, float y, float size, Color? color = null) =>
        new(picture, size, size) { X = x, Y = y, KeepsAspect = true, Color = color ?? Color.White };
}
