/*
 * Builds one tilted photo button for the list of albums and settles its state in the constructor,
 * from the pieces found and the id of the current photo. A tap on an open photo leads to its own
 * page through MNBts, while a tap on a locked one shakes the lock and opens a popup about that
 * photo. The state is not refreshed later, as MNBts.ShowAlbum replaces the slots.
 */
using Velmorra.Data;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.UI;

namespace Velmorra.Events;

/// <summary>A photo on the page of its album: complete, half found, or locked.</summary>
sealed class BtsSlot : Rect
{
    const float Aside = 70, Tilt = 2;

    readonly SpecCollectAlbum photo;
    readonly LockPicture pnLock = new(110);

    public BtsSlot(SpecCollectAlbum photo, bool isLeft) : base(640, 480)
    {
        this.photo = photo;
        int[] found = AlbumLook.Found(photo);
        // Without a current photo the comparison with null is false, so no photo is locked.
        bool isLocked = photo.id > PlayerDataManager.CurrentPhoto?.id, isComplete = found.Length >= photo.max_piece_count;
        var view = new PhotoView(500, foot: 92) { IsGrey = isLocked };
        if (isLocked) view.Tease(photo);
        else view.Show(photo, found);
        view.Children.Add(new Label(Look.Headline with { Size = 26 })
        {
            // Only a half found photo shows the bar at height 30, so only there does the title
            // move up from 46 to 68.
            Term = photo.title_name ?? "", Anchors = Anchors.Bottom, Y = isLocked || isComplete ? 46 : 68, Width = 460, Height = 40,
        });
        var bar = new ProgressBar(300, 34) { Anchors = Anchors.Bottom, Y = 30, Active = !isLocked && !isComplete };
        bar.Show(found.Length, photo.max_piece_count);
        view.Children.Add(bar);
        if (isComplete) view.Children.Add(new CheckBadge(72) { Anchors = Anchors.TopRight, X = -34, Y = -34 });
        if (isLocked) view.Photo.Children.Add(pnLock);
        Height = view.Height + 14;
        Children.Add(new Button(null, view.Width, view.Height)
        {
            X = isLeft ? -Aside : Aside, Rotation = isLeft ? Tilt : -Tilt, Clicked = isLocked ? OnClickLock : OnClickSlot, Children = { view },
        });
    }

    public void OnClickSlot() => MNBts.Instance.ChangeAlbum(photo);

    public void OnClickLock()
    {
        pnLock.Shake();
        ((PopupPhotoAlbumLocked)PopupManager.Instance.Open(E_Popup.PopupPhotoAlbumLocked)).SetImage(photo);
    }
}
