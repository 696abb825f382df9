using System.Numerics;
using Velmorra.Engine;
using Velmorra.Engine.Graphics;
using static Module_3Match.Direction;

namespace Module_3Match;

/// <summary>Paints the tiles. Cells are counted from the board's lower left; the picture has a margin of one cell around them.</summary>
public sealed partial class AutoTile
{
    /// <summary>The pixels of the tiles, by name and by pixels per unit. Kept from level to level.</summary>
    static readonly Dictionary<(string Name, float Detail), PixelPicture?> pixelDictionary = [];

    public static readonly string[] Tiles = [.. Enum.GetNames<Type>(), "CellA", "CellB"];

    /// <summary>Loads the pixels of a tile before the first board needs them.</summary>
    public static void Prefetch(int look, string tile) => Pixels(look, tile);

    static PixelPicture? Pixels(int look, string tile)
    {
        var key = ($"Board{Math.Clamp(look, 0, Looks - 1)}_{tile}", Detail);
        if (!pixelDictionary.TryGetValue(key, out var pixels) || pixels?.Page.Released == true)
            pixelDictionary[key] = pixels = Sprites.Copy(key.Item1, Detail);
        return pixels;
    }

    void DrawOutline(Int2 cell, Direction open)
    {
        Tile(Type.U_Outline, Up);
        Tile(Type.D_Outline, Down);
        Tile(Type.L_Outline, Left);
        Tile(Type.R_Outline, Right);
        Tile(Type.UL_Outline, UpLeft, Up | Left);
        Tile(Type.UR_Outline, UpRight, Up | Right);
        Tile(Type.DR_Outline, DownRight, Down | Right);
        Tile(Type.DL_Outline, DownLeft, Down | Left);

        // An outer corner needs both sides to be open. The cell across the corner doesn't matter.
        void Tile(Type type, Direction at, Direction needs = None)
        {
            if (needs == None) needs = at;
            if ((open & needs) == needs) SetPixels(type.ToString(), (cell + Directions.DirectionToVector2Int(at)).ToVector() * Global.SlotOffset);
        }
    }

    /// <summary>Draws the ground of a cell, and over it one of two soft tones, as on a chessboard.</summary>
    void DrawCenterSprite(Int2 cell)
    {
        SetPixels(nameof(Type.Center), cell.ToVector() * Global.SlotOffset);
        SetPixels((cell.X + cell.Y) % 2 == 0 ? "CellA" : "CellB", cell.ToVector() * Global.SlotOffset);
    }

    /// <summary>Draws the small pieces of outline that join a cell to a playable one across its corner.</summary>
    void DrawConnectedOutline(Int2 cell, Direction open)
    {
        float w = (Pixels(spriteIdx, nameof(Type.UL_Connect))?.Width ?? 0) / Detail, s = Global.SlotOffset;
        Connect(Type.UL_Connect, Up, UpRight, s - w, s);
        Connect(Type.DR_Connect, Right, UpRight, s, s - w);
        Connect(Type.UR_Connect, Up, UpLeft, 0, s);
        Connect(Type.DL_Connect, Left, UpLeft, -w, s - w);
        if ((open & Up) == 0) return;
        if ((open & Right) != 0 && (open & UpRight) == 0) DrawCenterSprite(cell + (1, 1));
        if ((open & Left) != 0 && (open & UpLeft) == 0) DrawCenterSprite(cell + (-1, 1));

        void Connect(Type type, Direction side, Direction corner, float x, float y)
        {
            if ((open & side) != 0 && (open & corner) == 0) SetPixels(type.ToString(), cell.ToVector() * s + new Vector2(x, y), covers: true);
        }
    }

    /// <summary>
    /// Paints a tile into the picture. If <paramref name="covers"/> is true, the tile replaces what was there, even where the tile
    /// is transparent. The position is the tile's lower left corner, in board units.
    /// </summary>
    void SetPixels(string tile, Vector2 pos, bool covers = false)
    {
        if (Pixels(spriteIdx, tile) is not { } pixels) return;
        int left = Pixels(pos.X + Global.SlotOffset), bottom = Pixels(pos.Y + Global.SlotOffset);
        int first = Math.Max(-left, 0), count = Math.Min(pixels.Width, tex!.Width - left) - first;
        if (count <= 0) return;
        for (int y = Math.Max(-bottom, 0); y < pixels.Height && bottom + y < tex.Height; y++)
        {
            var from = pixels.Row(y).Slice(first, count);
            var to = tex.Row(bottom + y).Slice(left + first, count);
            if (covers) from.CopyTo(to);
            else for (int x = 0; x < from.Length; x++) to[x] = Over(from[x], to[x]);
        }
    }

    /// <summary>Lays one pixel over another. Both have premultiplied alpha.</summary>
    static uint Over(uint top, uint below)
    {
        uint rest = 255 - (top >> 24);
        if (rest == 0 || below == 0) return top;
        uint redBlue = (below & 0xff00ff) * rest + 0x800080 >> 8 & 0xff00ff;
        uint alphaGreen = (below >> 8 & 0xff00ff) * rest + 0x800080 & 0xff00ff00;
        return top + (redBlue | alphaGreen);
    }
}
