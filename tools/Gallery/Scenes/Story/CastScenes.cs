using Velmorra.Engine;
using Velmorra.Engine.Drawing;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.Skeletons;

namespace Velmorra.Gallery;

/// <summary>The people of the story: each with all that they can feel, and all side by side.</summary>
static class CastScenes
{
    const int Columns = 5;

    static readonly string[] cast = ["Vexa", "Pobble", "Orvin", "Mom", "Lireth", "Quilla"];

    static readonly string[] expressions =
    [
        "normal", "surprised", "sad", "angry", "smile", "absurd", "consider", "worry", "wink", "blank", "facepalm", "embarassed",
        "shock", "content", "moved", "scared", "sus", "walk", "thinking", "annoyed", "confused", "flustered", "blushing", "panic",
    ];

    public static readonly GalleryScene[] Scenes =
    [
        .. cast.Select(name => new GalleryScene($"cast/{name.ToLowerInvariant()}", () => Expressions(name)) { After = 1 }),
        new("cast/all", Together) { After = 1 },
    ];

    public static bool Shows(string animation) => expressions.Contains(animation.Split('_')[0]);

    /// <summary>Row by row in the order of the list; the last place shows the figure as it speaks.</summary>
    static SceneObject Expressions(string name)
    {
        var root = new SceneObject { Children = { Backdrop.Sky() } };
        for (int i = 0; i <= expressions.Length; i++)
        {
            var figure = Figure(name, expressions[i % expressions.Length], scale: 0.36f);
            figure.X = (i % Columns - 2) * 143;
            figure.Y = 390 - i / Columns * 252;
            if (i == expressions.Length) figure.Play(1, "Talk", loop: true);
            root.Children.Add(figure);
        }
        return root;
    }

    /// <summary>All six, their outlines alone, since nobody must be taken for another, and their portraits.</summary>
    static SceneObject Together()
    {
        var root = new SceneObject { Children = { Backdrop.Sky() } };
        for (int i = 0; i < cast.Length; i++)
        {
            float x = (i - 2.5f) * 117;
            root.Children.Add(Place(Figure(cast[i], "normal", scale: 0.37f), x, 330));
            root.Children.Add(Place(Figure(cast[i], "smile", scale: 0.37f), x, 50));
            var outline = Place(Figure(cast[i], "normal", scale: 0.37f), x, -230);
            outline.Color = Color.Black;
            root.Children.Add(outline);
            root.Children.Add(new SpriteRenderer(i == 0 ? "Girl_Portrait" : $"{cast[i]}_Portrait") { X = (i % 3 - 1) * 220, Y = i < 3 ? -350 : -530, Scale = new(1.5f) });
        }
        return root;
    }

    static Skeleton Place(Skeleton figure, float x, float y)
    {
        (figure.X, figure.Y) = (x, y);
        return figure;
    }

    static Skeleton Figure(string name, string expression, float scale)
    {
        var figure = new Skeleton(name) { Scale = new(scale), ChangeSeconds = 0.2f };
        figure.Play(0, $"{expression}_start");
        figure.Queue(0, $"{expression}_idle", loop: true);
        return figure;
    }
}
