/*
 * Builds the objects of the album page and connects its buttons to the methods that handle them.
 * The tree has two branches: online, which holds the page with all albums and the page of one
 * photo, and offline, a waiting page. SetOffline shows one branch or the other, and OnClickAlbum
 * chooses between the two pages. Controls that change later are fields, which Init and SetImage
 * fill with the player's data.
 */
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.Lobby;
using Velmorra.Story;
using Velmorra.UI;

namespace Velmorra.Events;

public sealed partial class MNBts
{
    readonly Rect online = new() { Anchors = Anchors.Fill };
    /// <summary>
    /// The positions are the numbers that OnClickAlbum takes: 0 for all albums, 1 for the photo.
    /// The photo's page starts active, so it is the first one seen.
    /// </summary>
    readonly Rect[] objAlbum = [new() { Anchors = Anchors.Fill, Active = false }, new() { Anchors = Anchors.Fill }];
    /// <summary>
    /// Null until Build assigns it. SetOffline uses it without a check, so Init must not run before
    /// that.
    /// </summary>
    SceneObject offline = null!;

    // The photo's page.
    readonly PhotoView objPhoto = new(640, foot: 54) { Y = 100 };
    readonly TitleRibbon title = new(Look.PinkRibbon, 430) { Y = 420, CatchesTouches = false };
    readonly Label txtData = new(Look.Headline with { Size = 26 }) { Anchors = Anchors.Bottom, Y = 28, Width = 560, Height = 36 };
    readonly Label txtDesc = new(Look.Body) { Y = -288, Width = 620, Height = 76 };
    readonly Label txtTicekCnt = new(Look.Count with { Size = 34 }) { X = 26, Y = 1 };
    /// <summary>
    /// ShowBox sets X: -60 while the reward box stands beside the bar, 0 once the box is gone.
    /// </summary>
    readonly ProgressBar sldPhoto = new(430, 50) { Y = -212 };
    readonly Button btnBox = new(null, 104, 104) { X = 222, Y = -210 };
    readonly Image imgBox = new("Box2", 96, 96);
    readonly RewardBubble objBox = new() { Components = { new Canvas { SortingOrder = OverPage } } };
    readonly CheckBadge objComplete = new(88) { Anchors = Anchors.TopRight, X = -26, Y = -48 };
    readonly Rect clearObj = new() { Y = 100, Active = false, Components = { new Canvas { SortingOrder = OverPage } } };

    // Below the photo: the button that uses a ticket. For a complete photo, a button to the next photo takes its place.
    readonly Rect draw = new() { Y = -388 };
    /// <summary>
    /// Shares its place with the draw row, so ShowProgress activates just one of the two.
    /// </summary>
    readonly Button btnNext = new(Look.Green, 400, 112) { Y = -388, Label = { Term = "Album_Button_Look" } };

    // The albums' page.
    readonly DropDown dropDown = new(78, 78) { ListWidth = 300, Anchors = Anchors.TopRight, X = -62, Y = -52 };
    readonly Rect trCharpterParent = new(0, 90) { Anchors = Anchors.TopEdge, Y = -52, Components = { new HorizontalLayout { Spacing = 12, Along = 0.5f } } };
    /// <summary>
    /// The margin of 104 at the top keeps the list below the row of album buttons, whose Y of -52
    /// is the middle of that strip.
    /// </summary>
    readonly ScrollView dynamicContent = new(0, 0) { Anchors = Anchors.Fill, Margins = new(0, 0, 0, 104), Behind = Look.Page };

    internal Button btnGacha { get; } = new(Look.Green, 330, 112) { X = 100 };

    public static SceneObject Build()
    {
        var page = new MNBts();
        // The handlers are set here because a field initialiser can't refer to the instance's own
        // methods.
        page.btnGacha.Clicked = page.OnClickGacha;
        page.btnNext.Clicked = page.OnClickNext;
        page.btnBox.Clicked = page.SetBox;
        page.dropDown.Changed = _ => page.DropDownItemeSelect(page.dropDown);
        page.btnBox.Children.Add(page.imgBox);
        page.objPhoto.Children.Add(page.txtData);
        page.objPhoto.Children.Add(page.objComplete);
        page.clearObj.Children.Add(new TurningRays(1000));
        page.clearObj.Children.Add(new Label(Look.Logo with { Size = 64, StrokeWidth = 14 }) { Term = "Album_Complete", Width = 700, Height = 160 });
        page.FillPhotoPage();
        page.FillAlbumPage();
        // Draws the photo and its cards now, so that the page opens without delay.
        if (PlayerDataManager.CurrentPhoto is { } photo) page.objPhoto.Show(photo, AlbumLook.Found(photo));
        page.online.Children.Add(page.objAlbum);
        page.offline = WaitingPage.Build("Page_Episodes", "Lobby_Offline", static () => UIManagerLobby.Instance.mnScroll.OnClickTab(ScrollManager.Home));
        // TapToHurry gets a function instead of a value, so it can see draws that start long after
        // the page was built.
        return new Rect
        {
            Anchors = Anchors.Fill, Margins = new(0, MNEpisode.Bottom, 0, MNEpisode.Top), Components = { page, new TapToHurry(() => page.isOnClick) },
            Children = { page.online, page.offline },
        };
    }

    void FillPhotoPage()
    {
        draw.Children.Add(new Panel(Look.Counter, 170, 70)
        {
            X = -190, Y = 4, CatchesTouches = false, Children = { new Image("Icon_Ticket", 92, 92) { X = -66, Y = 4 }, txtTicekCnt },
        });
        draw.Children.Add(btnGacha);
        // SetBox places objBox by adding an offset to the anchored position of btnBox, so the two
        // must keep the same parent.
        objAlbum[1].Children.Add(
        [
            title,
            new Button(Look.Blue, 84, 84) { Name = "Albums", Icon = "Tab_Album", X = -294, Y = 420, Clicked = () => OnClickAlbum(0) },
            new Button(Look.Blue, 84, 84) { Name = "Help", Icon = "Icon_Info", X = 294, Y = 420, Clicked = OnClickOpen },
            objPhoto, sldPhoto, btnBox, txtDesc, draw, btnNext, objBox, clearObj,
        ]);
    }

    void FillAlbumPage()
    {
        // The layout stacks the cover and the slots, so ShowAlbum can replace them without working
        // out positions.
        dynamicContent.Content.Components.Add(new VerticalLayout { Spacing = 22, FitsHeight = true, Padding = new(0, 30) });
        objAlbum[0].Children.Add(dynamicContent);
        // The album buttons and the drop-down list are added beside the scrolled content, not
        // inside it, because ShowAlbum destroys everything in there.
        objAlbum[0].Children.Add(trCharpterParent);
        objAlbum[0].Children.Add(dropDown);
        // Going back sets no photo, so the page still shows the one it had before the list was
        // opened.
        objAlbum[0].Children.Add(new Button(Look.Blue, 78, 78)
        {
            Name = "Back", Icon = "Icon_Arrow", IconTurn = 180, Anchors = Anchors.TopLeft, X = 62, Y = -52, Clicked = OnClickExit,
        });
    }
}
