using System.Numerics;
using Velmorra.Engine.Graphics;

namespace Velmorra.Engine.Drawing;

/// <summary>What a visual draws with. Places are local to the visual; colours are tinted by it and faded by its groups.</summary>
public sealed partial class Painter
{
    Matrix3x2 view, toScreen;
    Color tint;
    uint packedTint;
    DrawState state;

    internal DrawList List { get; } = new();

    /// <summary>From the visual's local places to the screen.</summary>
    public ref readonly Matrix3x2 ToScreen => ref toScreen;

    internal void Begin(in Matrix3x2 cameraView) => view = cameraView;

    internal void Aim(Visual visual, float groupAlpha, ClipRect? clip)
    {
        toScreen = visual.World * view;
        tint = visual.Color with { A = visual.Color.A * groupAlpha };
        packedTint = tint.Packed;
        state = new(null!, visual.Blend, visual.Mask, visual.Effect == Effect.Shine && !visual.HasPlaces ? Effect.None : visual.Effect, visual.EffectAmount, clip);
    }

    /// <summary>The sprite at its natural size, its pivot at the visual's place.</summary>
    public void Sprite(Sprite sprite) => Sprite(sprite, -sprite.Pivot * sprite.Size, sprite.Size);

    /// <summary>The sprite stretched over a local rectangle.</summary>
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

    /// <summary>Room for a mesh; the caller writes screen places (see <see cref="ToScreen"/>) and colours from <see cref="Tint"/>.</summary>
    /// <param name="air">How pale it is, 0 to 1, unless the visual has an effect of its own.</param>
    public void Mesh(TexturePage page, int vertexCount, int indexCount, out Span<Vertex> vertices, out Span<int> indices, out int first,
        Blend blend = Blend.Normal, float air = 0) =>
        List.Reserve(With(page, blend, air), vertexCount, indexCount, out vertices, out indices, out first);

    /// <summary>A sprite over a parallelogram given by a corner and two sides, on the screen.</summary>
    public void Quad(TexturePage page, UvRect uv, Vector2 corner, Vector2 right, Vector2 up, uint color, Blend blend = Blend.Normal) =>
        List.Quad(With(page, blend), corner, corner + right, corner + right + up, corner + up, uv, color);

    DrawState With(TexturePage page, Blend blend, float air = 0)
    {
        var look = state with { Page = page, Blend = blend == Blend.Normal ? state.Blend : blend };
        return air > 0 && look.Effect == Effect.None ? look with { Effect = Effect.Solid, Amount = air } : look;
    }

    public uint Tint(Color color) => Tinted(color).Packed;

    internal Color Tinted(Color color) => color * tint;

    /// <summary>Empties the mask of an earlier camera.</summary>
    internal void EraseMask()
    {
        var erase = new DrawState(Solid.Page, Mask: MaskUse.Erase);
        List.Quad(erase, Vector2.Zero, new(Screen.Width, 0), Screen.Size, new(0, Screen.Height), Solid.Uv, uint.MaxValue);
    }
}
