using System.Collections.Concurrent;
using System.Numerics;
using SkiaSharp;
using Velmorra.Engine.Graphics;

namespace Velmorra.Engine.Skeletons;

/// <summary>
/// The light in a room, given by a picture. The colours of everything in the room are multiplied with those of the picture:
/// white is full light. The picture is read once, into a coarse grid of vertex colours, which cost almost nothing to draw.
/// </summary>
sealed class PlaceLight
{
    const int Step = 40;

    /// <summary>
    /// The height of the floor at the back wall and at the front of the room, in units above the skeleton's origin. Things
    /// that stand higher are further back.
    /// </summary>
    const float Back = 20, Front = -340;

    /// <summary>
    /// Things further back look paler. Props that the player has built get only this share of the paleness: they can be
    /// touched, so they keep most of their colour.
    /// </summary>
    const float BeforeBuilt = 0.3f;

    /// <summary>How much of the light's colour people take on, so that no face turns grey or blue.</summary>
    const float OnPeople = 0.6f;

    static readonly ConcurrentDictionary<string, Task<Color[]>> pictures = new(StringComparer.Ordinal);

    readonly string family;
    readonly Vector2 corner;
    readonly float air;
    readonly Task<Color[]> reading;
    readonly int columns, rows;
    Color[]? colors;

    /// <param name="at">The middle of the picture, as a position in the skeleton.</param>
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

    /// <summary>
    /// Whether the light falls on a sprite. It falls only on sprites that belong to the room: sparks and smoke bring their
    /// own light.
    /// </summary>
    public bool Reaches(Sprite thing) => thing.Name.StartsWith(family, StringComparison.Ordinal);

    /// <summary>
    /// How pale a thing looks through the air before it, 0 to 1. The further back it stands, the softer are its lines,
    /// and the weaker its gloss and colours.
    /// </summary>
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

    /// <summary>Reads the picture as a grid of colours, row by row from below.</summary>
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
