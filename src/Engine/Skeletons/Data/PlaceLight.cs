using System.Collections.Concurrent;
using System.Numerics;
using SkiaSharp;
using Velmorra.Engine.Graphics;

namespace Velmorra.Engine.Skeletons;

/// <summary>
/// The light of a place, as a picture whose colours are multiplied with all that stands there: white is full light. It is read
/// once into a few colours, beside all other art, and vertices carry it, so a frame pays next to nothing for it.
/// </summary>
sealed class PlaceLight
{
    const int Step = 40;

    /// <summary>How high above the middle things stand at the back wall, and in front.</summary>
    const float Back = 20, Front = -340;

    /// <summary>What was built can be touched, and keeps most of its colour.</summary>
    const float BeforeBuilt = 0.3f;

    /// <summary>Nobody's face turns grey or blue.</summary>
    const float OnPeople = 0.6f;

    static readonly ConcurrentDictionary<string, Task<Color[]>> pictures = new(StringComparer.Ordinal);

    readonly string family;
    readonly Vector2 corner;
    readonly float air;
    readonly Task<Color[]> reading;
    readonly int columns, rows;
    Color[]? colors;

    /// <param name="at">Its middle in the skeleton.</param>
    /// <param name="air">How pale the back wall is: 0 to 1.</param>
    public PlaceLight(Sprite picture, Vector2 at, float air)
    {
        (Picture, At, this.air) = (picture, at, air);
        family = picture.Name[..(picture.Name.IndexOf('_') + 1)];
        corner = at - picture.Size / 2;
        (columns, rows) = ((int)picture.Size.X / Step, (int)picture.Size.Y / Step);
        reading = pictures.GetOrAdd(picture.Name, static (name, light) => Task.Run(() => Read(name, light.Picture.Size, light.columns, light.rows)), this);
    }

    public Sprite Picture { get; }
    public Vector2 At { get; }

    /// <summary>Whether something belongs to the place. Sparks and smoke bring their own light.</summary>
    public bool Reaches(Sprite thing) => thing.Name.StartsWith(family, StringComparison.Ordinal);

    /// <summary>What stands further back lies behind more air: its lines are softer, its gloss and colours weaker.</summary>
    public float AirBefore(Sprite thing, in Matrix3x2 place)
    {
        float feet = place.M32 + Math.Min(place.M12, 0) + Math.Min(place.M22, 0);
        float distance = feet <= corner.Y + 1 ? 1 : Math.Clamp((feet - Front) / (Back - Front), 0, 1);
        return air * distance * (thing.Name is [.., '_', >= '1' and <= '9'] ? BeforeBuilt : 1);
    }

    public Color On(Vector2 place)
    {
        colors ??= reading.GetAwaiter().GetResult();
        var at = Vector2.Clamp((place - corner) / Step - new Vector2(0.5f), Vector2.Zero, new(columns - 1.001f, rows - 1.001f));
        int x = (int)at.X, y = (int)at.Y, first = y * columns + x;
        var below = Color.Lerp(colors[first], colors[first + 1], at.X - x);
        return Color.Lerp(below, Color.Lerp(colors[first + columns], colors[first + columns + 1], at.X - x), at.Y - y);
    }

    public Color OnPerson(Vector2 place) => Color.Lerp(Color.White, On(place), OnPeople);

    /// <summary>Row by row from below.</summary>
    static Color[] Read(string name, Vector2 size, int columns, int rows)
    {
        using var picture = new SKBitmap(columns, rows);
        using (var canvas = new SKCanvas(picture))
        {
            canvas.Scale(columns / size.X, rows / size.Y);
            if (ArtFolder.Find(name) is { } path) SpriteFile.Open(path).Paint(canvas);
        }
        var colors = new Color[columns * rows];
        for (int i = 0; i < colors.Length; i++)
        {
            var pixel = picture.GetPixel(i % columns, rows - 1 - i / columns);
            colors[i] = new(pixel.Red / 255f, pixel.Green / 255f, pixel.Blue / 255f);
        }
        return colors;
    }
}
