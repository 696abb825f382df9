/*
 * Builds the heading of one album in the list of albums, once, in its constructor. It never
 * updates itself: MNBts.ShowAlbum destroys it and makes another each time it shows an album. The
 * list must hold at least one photo, because the first one supplies the album's number.
 */
using System.Globalization;
using Velmorra.Data;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using Velmorra.UI;

namespace Velmorra.Events;

/// <summary>The cover of an album, with the number of its complete photos, or the player's signature once all are complete.</summary>
sealed class AlbumStartImg : Panel
{
    public AlbumStartImg(List<SpecCollectAlbum> photos) : base(Look.Cream, 640, 150)
    {
        var album = PlayerDataManager.GetAlbum(photos[0].album);
        // A photo without a record but older than the current one counts here too, since Found
        // then returns all its piece numbers.
        int done = photos.Count(photo => AlbumLook.Found(photo).Length >= photo.max_piece_count);
        CatchesTouches = false;
        Children.Add(new Image("Tab_Album", 104, 104) { X = -236 });
        Children.Add(new Label(Look.Headline) { Term = $"Album_Name_{photos[0].album}", X = 64, Y = 26, Width = 460, Height = 50 });
        var state = new Label(Look.Body with { Size = 28 }) { X = 64, Y = -28, Width = 460, Height = 40 };
        if (done == photos.Count) state.Text = AlbumLook.Signature(album?.completed_date);
        else state.With("count", done.ToString(CultureInfo.InvariantCulture))
            .With("max", photos.Count.ToString(CultureInfo.InvariantCulture)).Term = "Album_Count";
        Children.Add(state);
        if (done == photos.Count) Children.Add(new CheckBadge(72) { Anchors = Anchors.TopRight, X = -10, Y = -10 });
    }
}
