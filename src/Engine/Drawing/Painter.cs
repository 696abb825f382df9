using System.Numerics;
using Velmorra.Engine.Graphics;

namespace Velmorra.Engine.Drawing;

/// <summary>
/// Draws sprites and meshes for a visual. Sprites get the visual's tint, and the alpha of the
/// groups around it. Positions are relative to the visual, unless a method says otherwise.
/// </summary>
public sealed partial class Painter
{
    Matrix3x2 view, toScreen;
    Color tint;
    uint packedTint;
    DrawState state;
    Outlook outlook;

    internal DrawList List { get; } = new();

    /// <summary>Converts positions relative to the visual to positions on the screen.</summary>
    public ref readonly Matrix3x2 ToScreen => ref toScreen;

    internal void Begin(in Matrix3x2 cameraView) => view = cameraView;

    internal void Aim(Visual visual, float groupAlpha, ClipRect? clip, in Outlook outlook = default)
    {
        this.outlook = outlook;
        toScreen = visual.World * view;
        tint = visual.Color with { A = visual.Color.A * groupAlpha };
        packedTint = tint.Packed;
        state = new(null!, visual.Blend, visual.Mask,
            visual.Effect == Effect.Shine && !visual.HasPlaces ? Effect.None : visual.Effect, visual.EffectAmount, clip);
    }

    /// <summary>Draws the sprite at its own size, with its pivot at the visual's position.</summary>
    public void Sprite(Sprite sprite) => Sprite(sprite, -sprite.Pivot * sprite.Size, sprite.Size);

    /// <summary>Draws the sprite stretched over a rectangle.</summary>
    public void Sprite(Sprite sprite, Vector2 corner, Vector2 size)
    {
        if (sprite.Page == null) return;
        Quad(sprite.Page, sprite.Uv, corner, size, packedTint);
    }

    public void Quad(TexturePage page, UvRect uv, Vector2 corner, Vector2 size, uint color)
    {
        var origin = Vector2.Transform(corner, toScreen);
        var right = new Vector2(toScreen.M11, toScreen.M12) * size.X;
        var up = new Vector2(toScreen.M21, toScreen.M22) * size.Y;
        List.Quad(state with { Page = page }, origin, origin + right, origin + right + up, origin + up, uv, color);
    }

    /// <summary>
    /// Reserves room for a mesh, which the caller fills in. Vertices have positions on the screen (see
    /// <see cref="ToScreen"/>) and colours from <see cref="Tint"/>. Indices are counted from <paramref name="first"/>.
    /// </summary>
    /// <param name="air">How pale the mesh looks, from 0 to 1. Ignored if the visual has another effect.</param>
    public void Mesh(TexturePage page, int vertexCount, int indexCount, out Span<Vertex> vertices, out Span<int> indices, out int first,
        Blend blend = Blend.Normal, float air = 0) =>
        List.Reserve(With(page, blend, air), vertexCount, indexCount, out vertices, out indices, out first);

    /// <summary>Draws a part of a texture page over a parallelogram, given by a corner and two sides in screen units.</summary>
    public void Quad(TexturePage page, UvRect uv, Vector2 corner, Vector2 right, Vector2 up, uint color, Blend blend = Blend.Normal) =>
        List.Quad(With(page, blend), corner, corner + right, corner + right + up, corner + up, uv, color);

    DrawState With(TexturePage page, Blend blend, float air = 0)
    {
        var look = state with { Page = page, Blend = blend == Blend.Normal ? state.Blend : blend };
        return air > 0 && look.Effect == Effect.None ? look with { Effect = Effect.Solid, Amount = air } : look;
    }

    public uint Tint(Color color) => Tinted(color).Packed;

    internal Color Tinted(Color color) => color * tint;

    /// <summary>Empties the mask that an earlier camera has filled.</summary>
    internal void EraseMask()
    {
        var erase = new DrawState(Solid.Page, Mask: MaskUse.Erase);
        List.Quad(erase, Vector2.Zero, new(Screen.Width, 0), Screen.Size, new(0, Screen.Height), Solid.Uv, uint.MaxValue);
    }
}
