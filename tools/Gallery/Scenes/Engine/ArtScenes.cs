/*
 * Makes contact sheets of the sprites, up to 48 to a scene. The scene list is worked out from the
 * sprite folders when the class is first used, and Sheet draws its names in rows of six.
 */
using Velmorra.Engine;
using Velmorra.Engine.Drawing;
using Velmorra.Engine.Graphics;

namespace Velmorra.Gallery;

/// <summary>Every folder of assets/art as sheets of its pictures, with their names.</summary>
static class ArtScenes
{
    const int Columns = 6, PerSheet = 48;

    /// <summary>
    /// The first sheet bears just the folder's name and the next ones count from 2.
    /// </summary>
    public static readonly GalleryScene[] Scenes =
    [
        .. Sprites.Folders.SelectMany(folder => Sprites.NamesIn(folder).Chunk(PerSheet)
            .Select((names, sheet) => new GalleryScene(sheet == 0 ? $"art/{folder}" : $"art/{folder}{sheet + 1}", () => Sheet(names)))),
    ];

    static SceneObject Sheet(string[] names)
    {
        var root = new SceneObject { Children = { Backdrop.Sky() } };
        for (int i = 0; i < names.Length; i++)
        {
            float x = -300 + i % Columns * 120, y = 560 - i / Columns * 155;
            if (Sprites.Get(names[i]) is not { } sprite) continue;
            // Fits the longer side into 108 but enlarges by 1.5 at most: 200 by 100 becomes 108 by
            // 54, and 20 by 20 becomes 30 by 30.
            float scale = Math.Min(1.5f, 108 / Math.Max(sprite.Size.X, sprite.Size.Y));
            root.Children.Add(new SpriteRenderer(sprite) { X = x, Y = y, Size = sprite.Size * scale });
            root.Children.Add(new TextRenderer(names[i], Look.Small with { Size = 15, Fill = Look.Brown }) { X = x, Y = y - 70, Room = new(116, 36) });
        }
        return root;
    }
}
