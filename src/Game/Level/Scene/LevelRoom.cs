using Velmorra.Engine;
using Velmorra.Engine.Drawing;
using Velmorra.Engine.Graphics;

namespace Velmorra.Level;

/// <summary>The player's own room behind the board: out of focus, lighter and calmer than the pieces.</summary>
static class LevelRoom
{
    public const float Blur = 3.5f;
    public static readonly Color Veil = Color.Hex(0xf4efff, 0.3f);

    /// <summary>Leaves out the edge that the lobby's bars hide.</summary>
    const float Zoom = 1.15f;

    /// <summary>For levels that no lobby led to.</summary>
    static readonly string[] rooms = ["Room_Living", "Room_Kitchen", "Room_Playroom", "Room_Garden"];

    public static SpriteRenderer Build(int level)
    {
        var room = new SpriteRenderer { Name = "Room", Size = Screen.Size, Layer = Layers.Control };
        if (!ShowOwn(room)) room.Sprite = Sprites.Soft(rooms[(level - 1) / 5 % rooms.Length], Blur, Veil);
        return room;
    }

    /// <summary>As the player's room looked when the level was started; false if there is no picture of it.</summary>
    public static bool ShowOwn(SpriteRenderer room)
    {
        if (!ScreenShot.IsLive || ScreenShot.Instance.saveTexture is not { } own) return false;
        (room.Sprite, room.Size) = (own, ScreenShot.Instance.Size * Zoom);
        return true;
    }
}
