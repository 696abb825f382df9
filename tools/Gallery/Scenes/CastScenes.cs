using Velmorra.Engine;
using Velmorra.Engine.Skeletons;

namespace Velmorra.Gallery;

/// <summary>The people of the story: each with all that they can feel, and all side by side.</summary>
static class CastScenes
{
    const int Columns = 5;

    static readonly string[] cast = ["Vexa"];

    static readonly string[] expressions =
    [
        "normal", "surprised", "sad", "angry", "smile", "absurd", "consider", "worry", "wink", "blank", "facepalm", "embarassed",
        "shock", "content", "moved", "scared", "sus", "walk", "thinking", "annoyed", "confused", "flustered", "blushing", "panic",
    ];

    public static readonly GalleryScene[] Scenes =
    [
        .. cast.Select(name => new GalleryScene($"cast/{name.ToLowerInvariant()}", () => Expressions(name)) { After = 1 }),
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

    static Skeleton Figure(string name, string expression, float scale)
    {
        var figure = new Skeleton(name) { Scale = new(scale), ChangeSeconds = 0.2f };
        figure.Play(0, $"{expression}_start");
        figure.Queue(0, $"{expression}_idle", loop: true);
        return figure;
    }
}
