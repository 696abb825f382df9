using Velmorra.Engine;
using Velmorra.Engine.Drawing;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.Skeletons;

namespace Velmorra.Gallery;

static class SkeletonScenes
{
    static readonly string[] specials = ["S1H", "S1V", "S2", "S3", "S4"];

    public static readonly GalleryScene[] Scenes =
    [
        new("skeletons/specials", Specials) { After = 0.25f },
    ];

    /// <summary>Each special piece as it comes to be, goes on, and is about to be mixed.</summary>
    static SceneObject Specials()
    {
        var root = new SceneObject { Children = { Backdrop.Sky(), Text("Create, Idle", -180, 560), Text("Merge", 180, 560) } };
        for (int i = 0; i < specials.Length; i++)
        {
            var created = new Skeleton(specials[i]) { X = -180, Y = 430 - i * 230, Scale = new(3) };
            created.Play(0, "Create");
            created.Queue(0, "Idle", loop: true);
            var merging = new Skeleton(specials[i]) { X = 180, Y = 430 - i * 230, Scale = new(3) };
            merging.Play(0, "Merge", loop: true);
            root.Children.Add(Cells(created));
            root.Children.Add(Cells(merging));
            root.Children.Add(created);
            root.Children.Add(merging);
        }
        return root;
    }

    /// <summary>A piece of board behind a skeleton.</summary>
    static SpriteRenderer Cells(Skeleton above) =>
        new("Board0_CellA") { X = above.X, Y = above.Y, Size = new(64 * 5, 64 * 3.4f), Fill = SpriteFill.Tiled, SortingOrder = -1 };

    static TextRenderer Text(string text, float x, float y) => new(text, Look.Title) { X = x, Y = y };
}
