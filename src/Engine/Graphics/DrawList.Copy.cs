using System.Numerics;

namespace Velmorra.Engine.Graphics;

public sealed partial class DrawList
{
    /// <summary>Adds what was added to another list from the given vertex and index on, but without its use of the mask.</summary>
    /// <param name="shift">How far all of it is moved.</param>
    /// <param name="covers">
    /// Whether it isn't seen itself, but only covers what lies behind it: it removes that, or tints it if it is nowhere opaque, like the dim
    /// behind a popup.
    /// </param>
    internal void Copy(DrawList other, int vertex, int index, Vector2 shift = default, float alpha = 1, bool covers = false)
    {
        int batch = other.Batches.Count - 1;
        while (batch > 0 && other.Batches[batch].FirstIndex > index) batch--;
        for (; batch < other.Batches.Count; batch++)
        {
            var part = other.Batches[batch];
            if (part.State.Mask is MaskUse.Write or MaskUse.Erase) continue;
            int end = batch + 1 < other.Batches.Count ? other.Batches[batch + 1].FirstVertex : other.VertexCount;
            int from = Math.Max(vertex, part.FirstVertex), first = Math.Max(index, part.FirstIndex);
            var clip = part.State.Clip is { } area ? area with { X = area.X + shift.X, Y = area.Y + shift.Y } : (ClipRect?)null;
            var state = part.State with { Clip = clip, Mask = MaskUse.None };
            bool tints = covers && state.Blend == Blend.Normal && IsClear(other.Vertices.AsSpan(from, end - from));
            if (tints) state = state with { Blend = Blend.Atop };
            else if (covers) state = state with { Mask = MaskUse.Erase };
            Reserve(state, end - from, part.FirstIndex + part.IndexCount - first, out var vertices, out var indices, out int start);
            for (int i = 0; i < vertices.Length; i++)
            {
                ref readonly var corner = ref other.Vertices[from + i];
                vertices[i] = new(corner.Position + shift, corner.Uv, Paler(corner.Color, alpha));
            }
            for (int i = 0; i < indices.Length; i++) indices[i] = other.Indices[first + i] - from + start;
        }
    }

    static bool IsClear(ReadOnlySpan<Vertex> corners)
    {
        foreach (ref readonly var corner in corners)
            if (corner.Color >> 24 == 255) return false;
        return true;
    }

    static uint Paler(uint color, float alpha) => color & 0xffffff | (uint)((color >> 24) * alpha + 0.5f) << 24;
}
