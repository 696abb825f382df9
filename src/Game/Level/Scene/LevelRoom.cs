using System.Numerics;
using Velmorra.Engine;
using Velmorra.Engine.Drawing;
using Velmorra.Engine.Graphics;

namespace Velmorra.Level;

/// <summary>The picture behind the board: usually the player's own room, out of focus, lighter and calmer than the pieces.</summary>
static class LevelRoom
{
    public const float Blur = 3.5f;
    public static readonly Color Veil = Color.Hex(0xf4efff, 0.3f);

    /// <summary>Enlarges the picture a little, since the lobby's bars hide its edge.</summary>
    const float Zoom = 1.15f;

    /// <summary>Rooms for levels that weren't started from the lobby.</summary>
    static readonly string[] rooms = ["Room_Living", "Room_Kitchen", "Room_Playroom", "Room_Garden"];

    public static SpriteRenderer Build(int level)
    {
        var (picture, size) = Of(level);
        return new(picture) { Name = "Room", Size = size, Layer = Layers.Control };
    }

    /// <summary>
    /// The picture behind a level: the player's own room, or another room while the game has no picture of the player's own.
    /// </summary>
    public static (Sprite? Picture, Vector2 Size) Of(int level) => ScreenShot.IsLive && ScreenShot.Instance.saveTexture is { } own
        ? (own, ScreenShot.Instance.Size * Zoom)
        : (Sprites.Soft(rooms[(level - 1) / 5 % rooms.Length], Blur, Veil), Screen.Size);
}
