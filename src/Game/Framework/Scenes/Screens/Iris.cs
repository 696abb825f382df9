/*
 * Draws the cover as a single mesh, rebuilt at each draw from the current pose of the first child.
 * Each of 120 directions around the hole gets one vertex per ring, from the transparent inner edge
 * over the golden rim to the far outside. Neighbouring directions are then joined by triangles,
 * and the hole is simply where no triangle lies.
 */
using System.Numerics;
using Velmorra.Engine;
using Velmorra.Engine.Drawing;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;

namespace Velmorra.Framework;

/// <summary>
/// Covers its rectangle, except for a flower-shaped hole with a golden rim. The first child sets the hole's size, rotation and position. At
/// a scale of 1 the hole is so large that nothing is covered.
/// </summary>
sealed class Iris : Rect
{
    const int Steps = 120, Petals = 6;
    const float Rim = 14, Soft = 2;

    static readonly Color inner = Color.Hex(0x9a5be0), outer = Color.Hex(0x3a1668), gold = Color.Hex(0xffd35a);

    protected override void Draw(Painter painter)
    {
        var hole = Children[0];
        float reach = Size.Length() / 2, radius = hole.Scale.X * (Size + 2 * Screen.Margin).Length() / 2 * 1.2f;
        // Keeps the rim in proportion to a small hole: at radius 20 it is 5 wide, from 56 on it is
        // 14.
        float rim = Math.Min(Rim, radius / 4);
        var place = new Vector2(hole.X, hole.Y);
        Span<(float Radius, Color Color)> rings =
        [
            (-Soft, gold.WithAlpha(0)), (0, gold), (rim, gold), (rim + Soft, inner), (reach * 0.9f, outer), (reach * 3, outer),
        ];
        painter.Mesh(Solid.Page, Steps * rings.Length, Steps * (rings.Length - 1) * 6, out var vertices, out var indices, out int first);
        for (int step = 0, at = 0; step < Steps; step++)
        {
            float angle = step * MathF.Tau / Steps, turn = float.DegreesToRadians(hole.Rotation);
            var direction = new Vector2(MathF.Cos(angle), MathF.Sin(angle));
            // The cosine gives six petals, one every 60 degrees, and moves the edge between 0.9
            // and 1.1 times the radius.
            float edge = radius * (1 + 0.1f * MathF.Cos(Petals * (angle - turn)));
            for (int ring = 0; ring < rings.Length; ring++)
            {
                vertices[step * rings.Length + ring] = new(
                    Vector2.Transform(place + direction * Math.Max(0, edge + rings[ring].Radius), painter.ToScreen),
                    new(0.5f), painter.Tint(rings[ring].Color));
                if (ring == 0) continue;
                // The remainder joins the last direction to the first and so closes the ring. Each
                // ring but the first makes two triangles with the ring inside it.
                int a = first + step * rings.Length + ring, b = first + (step + 1) % Steps * rings.Length + ring;
                foreach (int index in (ReadOnlySpan<int>)[a - 1, a, b, a - 1, b, b - 1]) indices[at++] = index;
            }
        }
        painter.ReachOut(Solid.Page, vertices, indices, first);
    }
}
