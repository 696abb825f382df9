/*
 * Lays out the story's characters in grids, to compare expressions, outlines and portraits. Each
 * figure is a skeleton of its own that plays the start of an expression and then loops its idle
 * part. The cast comes from the CharacterType enum, so a new value there gets a scene and a place
 * among the others, and needs a skeleton of the same name.
 */
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Drawing;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.Skeletons;
using Velmorra.UI;

namespace Velmorra.Gallery;

/// <summary>The characters of the story: each with all its expressions, and all side by side.</summary>
static class CastScenes
{
    const int Columns = 5, InRow = 7;

    /// <summary>
    /// Must stand above Scenes: static fields are set in the order of the text, and Scenes already
    /// reads this list.
    /// </summary>
    static readonly CharacterType[] cast = Enum.GetValues<CharacterType>();

    static readonly string[] expressions =
    [
        "normal", "surprised", "sad", "angry", "smile", "absurd", "consider", "worry", "wink", "blank", "facepalm", "embarassed",
        "shock", "content", "moved", "scared", "sus", "walk", "thinking", "annoyed", "confused", "flustered", "blushing", "panic",
    ];

    public static readonly GalleryScene[] Scenes =
    [
        .. cast.Select(who => new GalleryScene($"cast/{who.ToString().ToLowerInvariant()}", () => Expressions(who)) { After = 1 }),
        new("cast/all", Together) { After = 1 },
    ];

    /// <summary>
    /// Compares only what stands before the first underscore, and minds upper and lower case:
    /// sad_idle gives sad and is found, Talk is not.
    /// </summary>
    public static bool Shows(string animation) => expressions.Contains(animation.Split('_')[0]);

    /// <summary>A character with all its expressions, row by row in the order of the list. The last figure shows it speaking.</summary>
    static SceneObject Expressions(CharacterType who)
    {
        var root = new SceneObject { Children = { Backdrop.Sky() } };
        // Runs one past the list: 24 expressions and the speaking figure fill 5 rows of 5. For i =
        // 24 the remainder is 0, so the last figure is normal again, with Talk on track 1 over it.
        for (int i = 0; i <= expressions.Length; i++)
        {
            var figure = Figure(who, expressions[i % expressions.Length], scale: 0.36f);
            figure.X = (i % Columns - 2) * 143;
            figure.Y = 390 - i / Columns * 252;
            if (i == expressions.Length) figure.Play(1, "Talk", loop: true);
            root.Children.Add(figure);
        }
        return root;
    }

    /// <summary>All characters side by side, their black outlines, which must not be mistaken for another's, and their portraits.</summary>
    static SceneObject Together()
    {
        var root = new SceneObject { Children = { Backdrop.Sky() } };
        for (int i = 0; i < cast.Length; i++)
        {
            // Centres a row around 0: with 7 in a row, the columns run from -306 to 306.
            float x = (i % InRow - (InRow - 1) / 2f) * 102;
            int row = i / InRow;
            root.Children.Add(Place(Figure(cast[i], "normal", scale: 0.3f), x, 410 - row * 205));
            // A second skeleton, because the black colour would otherwise fall on the coloured
            // figure too.
            var outline = Place(Figure(cast[i], "normal", scale: 0.3f), x, -row * 205);
            outline.Color = Color.Black;
            root.Children.Add(outline);
            root.Children.Add(new SpriteRenderer(MNRes.GetSpriteCharacterProfileData(cast[i])) { X = x, Y = -330 - row * 110, Scale = new(0.88f) });
        }
        return root;
    }

    static Skeleton Place(Skeleton figure, float x, float y)
    {
        (figure.X, figure.Y) = (x, y);
        return figure;
    }

    static Skeleton Figure(CharacterType who, string expression, float scale)
    {
        var figure = new Skeleton(who.ToString()) { Scale = new(scale), ChangeSeconds = 0.2f };
        figure.Play(0, $"{expression}_start");
        figure.Queue(0, $"{expression}_idle", loop: true);
        return figure;
    }
}
