using Velmorra.Data;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;

namespace Velmorra.Events;

/// <summary>A photo on white paper. Pieces that weren't found yet are covered by cards.</summary>
sealed class PhotoView : Panel
{
    const float Rim = 18, Veil = 0.86f;

    readonly Image imgillust = new() { Width = PhotoCut.Width, Height = PhotoCut.Height };
    readonly Rect covers = new();
    readonly List<Image> cards = [];

    /// <param name="foot">The height of the white edge below the photo, for a text.</param>
    public PhotoView(float width, float foot = Rim) : base(Look.Sheet, width, (width - 2 * Rim) * PhotoCut.Height / PhotoCut.Width + Rim + foot)
    {
        CatchesTouches = false;
        Children.Add(Photo = new(PhotoCut.Width, PhotoCut.Height)
        {
            Y = (foot - Rim) / 2, Scale = new((width - 2 * Rim) / PhotoCut.Width),
            Children = { imgillust, covers, new Panel(Look.SheetEdge, PhotoCut.Width, PhotoCut.Height) { CatchesTouches = false } },
        });
    }

    /// <summary>
    /// The parent of things that lie on the photo. Positions in it refer to the full-size photo, whatever its size on the screen.
    /// </summary>
    public Rect Photo { get; }

    /// <summary>Whether the photo is grey, since it can't be collected yet.</summary>
    public bool IsGrey { set => (imgillust.Effect, imgillust.EffectAmount) = (value ? Effect.Grey : Effect.None, 1); }

    public void Show(SpecCollectAlbum photo, IReadOnlyCollection<int> found)
    {
        imgillust.Sprite = Sprites.Small(PhotoCut.Picture(photo), Photo.Scale.X);
        int used = 0;
        for (int piece = 1; piece <= photo.max_piece_count; piece++)
        {
            if (found.Contains(piece)) continue;
            if (used == cards.Count)
            {
                cards.Add(new());
                covers.Children.Add(cards[^1]);
            }
            var card = cards[used++];
            card.Active = true;
            card.Sprite = PhotoCut.Card(photo.max_piece_count, piece, Photo.Scale.X);
            card.UseNativeSize();
            card.AnchoredPosition = PhotoCut.Place(photo.max_piece_count, piece);
        }
        for (; used < cards.Count; used++) cards[used].Active = false;
    }

    /// <summary>
    /// Shows a photo of which the player has no piece yet. Its picture shines only faintly through the cards, to stay a surprise.
    /// </summary>
    public void Tease(SpecCollectAlbum photo)
    {
        Show(photo, []);
        foreach (var card in cards) card.Alpha = Veil;
    }
}
