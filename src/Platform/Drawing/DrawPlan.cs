using Velmorra.Engine.Graphics;

namespace Velmorra.Platform;

/// <summary>
/// Merges the batches of a draw list into few draw calls. Texture page, blend and effect travel as a mark on each vertex,
/// so only masks, clips and a ninth page begin a new call.
/// </summary>
public sealed class DrawPlan
{
    public const int PagesPerCall = 8;

    public readonly record struct Call(MaskUse Mask, ClipRect? Clip, int FirstPage, int FirstIndex, int IndexCount);

    public List<Call> Calls { get; } = [];

    /// <summary>The pages of all calls, one after the other.</summary>
    public List<TexturePage> Pages { get; } = [];

    /// <summary>For each vertex, from the lowest byte up: page slot, effect, its amount, additive blending.</summary>
    public uint[] Marks { get; private set; } = new uint[4096];

    public void Build(DrawList list)
    {
        Calls.Clear();
        Pages.Clear();
        if (Marks.Length < list.VertexCount) Marks = new uint[list.Vertices.Length];
        for (int i = 0; i < list.Batches.Count; i++)
        {
            var batch = list.Batches[i];
            int slot = Join(batch);
            int end = i + 1 < list.Batches.Count ? list.Batches[i + 1].FirstVertex : list.VertexCount;
            Marks.AsSpan(batch.FirstVertex, end - batch.FirstVertex).Fill(Mark(slot, batch.State));
        }
    }

    /// <summary>Adds a batch to the last call, or to a new one; returns the slot of its page there.</summary>
    int Join(in DrawList.Batch batch)
    {
        var state = batch.State;
        if (Calls.Count > 0 && Calls[^1] is var last && last.Mask == state.Mask && last.Clip == state.Clip)
        {
            int slot = Pages.IndexOf(state.Page, last.FirstPage) - last.FirstPage;
            if (slot < 0 && Pages.Count - last.FirstPage < PagesPerCall)
            {
                slot = Pages.Count - last.FirstPage;
                Pages.Add(state.Page);
            }
            if (slot >= 0)
            {
                Calls[^1] = last with { IndexCount = last.IndexCount + batch.IndexCount };
                return slot;
            }
        }
        Calls.Add(new(state.Mask, state.Clip, Pages.Count, batch.FirstIndex, batch.IndexCount));
        Pages.Add(state.Page);
        return 0;
    }

    static uint Mark(int slot, in DrawState state) =>
        (uint)slot | (uint)state.Effect << 8 | (uint)(Math.Clamp(state.Amount, 0, 1) * 255 + 0.5f) << 16
        | (state.Blend == Blend.Additive ? 1u << 24 : 0);
}
