/*
 * Lays out the board's art on sheets for the gallery. The list of sprite names is cut into pages,
 * once for the sheets at three sizes and once for the grey ones, and each scene holds its page
 * until its tree is built. Things and Greys place single sprites made by Thing, while Covers
 * creates cells from the board templates and tells each which neighbours it joins.
 */
using Module_3Match;
using Velmorra.Engine;
using Velmorra.Engine.Drawing;
using Velmorra.Engine.Graphics;

namespace Velmorra.Gallery;

/// <summary>Sheets with the pictures of all pieces, blockers and floors: each at three sizes, and once without colour.</summary>
static class BoardArtSheets
{
    /// <summary>
    /// These follow from the grids below: 24 names fill 3 columns by 8 rows, and 80 fill 8 columns
    /// by 10 rows.
    /// </summary>
    const int PerSheet = 24, InGreys = 80;

    static readonly float[] sizes = [40, 64, 100];

    static readonly string[] things =
    [
        .. Sprites.NamesIn("pieces"), "S1H", "S1V", "S2", "S3", "S4",
        .. Sprites.NamesIn("blockers").Where(name => !name.StartsWith("Overlay_", StringComparison.Ordinal)),
        .. Sprites.NamesIn("floors").Where(name => !name.StartsWith("Floor_Paint", StringComparison.Ordinal)),
    ];

    /// <summary>
    /// Has to stay below things, because static fields get their values in the order of the text.
    /// </summary>
    public static readonly GalleryScene[] Scenes =
    [
        .. things.Chunk(PerSheet).Select((names, sheet) => new GalleryScene($"sheets/things{sheet + 1}", () => Things(names))),
        .. things.Chunk(InGreys).Select((names, sheet) => new GalleryScene($"sheets/greys{sheet + 1}", () => Greys(names))),
        new("sheets/covers", Covers),
    ];

    static SceneObject Things(string[] names)
    {
        var root = Table();
        for (int i = 0; i < names.Length; i++)
        {
            float x = -352 + i % 3 * 238, y = 570 - i / 3 * 156;
            foreach (float size in sizes)
            {
                root.Children.Add(Thing(names[i], x + size / 2, y, size));
                x += size + 6;
            }
            root.Children.Add(new TextRenderer(names[i], Look.Small with { Size = 15, Fill = Color.White }) { X = x - 110, Y = y - 72 });
        }
        return root;
    }

    static SceneObject Greys(string[] names)
    {
        var root = Table();
        for (int i = 0; i < names.Length; i++)
        {
            var thing = Thing(names[i], -315 + i % 8 * 90, 580 - i / 8 * 90, 80);
            thing.Effect = Velmorra.Engine.Graphics.Effect.Grey;
            thing.EffectAmount = 1;
            root.Children.Add(thing);
        }
        return root;
    }

    /// <summary>Paint, slime and plates over a shape with inner and outer corners, where the pictures of neighbours have to join.</summary>
    static SceneObject Covers()
    {
        string[] rows = ["##.#", "####", "#.##", "..##"];
        var root = Table();
        float y = 470;
        foreach (var cover in new[] { typeof(Floor_Paint), typeof(Overlay_Slime), typeof(Overlay_Plate) })
        {
            float x = -330;
            foreach (float size in sizes)
            {
                for (int row = 0; row < rows.Length; row++)
                    for (int column = 0; column < rows.Length; column++)
                        if (Has((column, -row))) root.Children.Add(Cell(cover, (column, -row), x, y, size * 0.75f));
                // Four cells of 0.75 * size are 3 * size wide. With the gaps, the three shapes
                // take 120 + 24 + 192 + 24 + 300 = 660 units, from -330 to 330.
                x += size * 3 + 24;
            }
            y -= 400;
        }
        return root;

        // Row r lies at Y = -r. Neighbours may be outside the shape; the cast turns a negative X
        // into a huge number, so one comparison covers both ends.
        bool Has(Int2 cell) => cell.Y <= 0 && -cell.Y < rows.Length && (uint)cell.X < rows.Length && rows[-cell.Y][cell.X] == '#';

        SceneObject Cell(Type cover, Int2 at, float x, float y, float size)
        {
            var cell = BoardTemplates.Container.blocks[cover].Create();
            cell.Position = new(x + (at.X + 0.5f) * size, y + at.Y * size, 0);
            cell.Scale = new(size / Global.SlotOffset);
            foreach (var way in Directions.All)
                if (Has(at + Directions.DirectionToVector2Int(way))) cell.GetDown<JoinedPatch>()!.Joined |= way;
            return cell;
        }
    }

    static SpriteRenderer Thing(string name, float x, float y, float size)
    {
        var sprite = Sprites.Get(name)!;
        // Scales the longer side to size, but counts it as at least 64, so small art stays small:
        // at size 100, 128 x 64 becomes 100 x 50, and 32 x 32 becomes 50 x 50.
        return new(sprite) { X = x, Y = y, Size = sprite.Size * (size / Math.Max(64, Math.Max(sprite.Size.X, sprite.Size.Y))) };
    }

    static SceneObject Table() =>
        new() { Children = { new SpriteRenderer(Solid.Sprite) { Size = Screen.Size, Color = Look.CellLight, SortingOrder = -1000 } } };
}
