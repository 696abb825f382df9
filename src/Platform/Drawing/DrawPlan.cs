using Velmorra.Engine.Graphics;

namespace Velmorra.Platform;

/// <summary>
/// Merges the batches of a draw list into few draw calls. Each vertex stores its texture page, blend mode, effect and use of the mask, so
/// these can differ within a call. A new call begins when the clip changes, when drawing switches between the mask and the picture, before
/// and after what is drawn <see cref="Blend.Atop"/>, when an effect needs its own shader, or when a ninth page is needed. A new page also
/// begins a call if the old call would cover a large area with it, because the shader reads every page of its call for each pixel.
/// </summary>
public sealed class DrawPlan
{
    public const int PagesPerCall = 8;
    const float LargeArea = 150_000;

    public readonly record struct Call(bool IntoMask, bool IsAtop, Effect Special, ClipRect? Clip, int FirstPage, int PageCount, int FirstIndex, int IndexCount);

    float paintedArea;

    public List<Call> Calls { get; } = [];

    /// <summary>The texture pages of all calls, one after the other.</summary>
    public List<TexturePage> Pages { get; } = [];

    public bool UsesMask { get; private set; }

    /// <summary>
    /// One number for each vertex. It has four bytes, the lowest first: the slot of the texture page, the effect, the effect's amount, and
    /// a byte with one bit for the blend mode and two bits for the mask.
    /// </summary>
    public uint[] Marks { get; private set; } = new uint[4096];

    public void Build(DrawList list)
    {
        Calls.Clear();
        Pages.Clear();
        UsesMask = false;
        if (Marks.Length < list.VertexCount) Marks = new uint[list.Vertices.Length];
        for (int i = 0; i < list.Batches.Count; i++)
        {
            var batch = list.Batches[i];
            int slot = Join(batch, list.HasPlaces, Area(list, batch));
            UsesMask |= batch.State.Mask != MaskUse.None;
            int end = i + 1 < list.Batches.Count ? list.Batches[i + 1].FirstVertex : list.VertexCount;
            Marks.AsSpan(batch.FirstVertex, end - batch.FirstVertex).Fill(Mark(slot, batch.State));
        }
    }

    /// <summary>Adds a batch to the last draw call, or to a new one. Returns the slot of the batch's texture page in that call.</summary>
    int Join(in DrawList.Batch batch, bool hasPlaces, float area)
    {
        var state = batch.State;
        bool isSpecial = state.Effect == Effect.Dissolve || state.Effect == Effect.Shine && hasPlaces;
        var call = new Call(state.Mask is MaskUse.Write or MaskUse.Erase, state.Blend == Blend.Atop, isSpecial ? state.Effect : Effect.None, state.Clip,
            Pages.Count, 1, batch.FirstIndex, batch.IndexCount);
        if (Calls.Count > 0 && Calls[^1] is var last
            && (last.IntoMask, last.IsAtop, last.Special, last.Clip) == (call.IntoMask, call.IsAtop, call.Special, call.Clip))
        {
            int slot = Pages.IndexOf(state.Page, last.FirstPage) - last.FirstPage;
            if (slot < 0 && last.PageCount < PagesPerCall && paintedArea + area < LargeArea)
            {
                slot = last.PageCount;
                last = last with { PageCount = slot + 1 };
                Pages.Add(state.Page);
            }
            if (slot >= 0)
            {
                Calls[^1] = last with { IndexCount = last.IndexCount + batch.IndexCount };
                paintedArea += area;
                return slot;
            }
        }
        Calls.Add(call);
        Pages.Add(state.Page);
        paintedArea = area;
        return 0;
    }

    static float Area(DrawList list, in DrawList.Batch batch)
    {
        float twice = 0;
        for (int i = batch.FirstIndex; i < batch.FirstIndex + batch.IndexCount; i += 3)
        {
            var corner = list.Vertices[list.Indices[i]].Position;
            var a = list.Vertices[list.Indices[i + 1]].Position - corner;
            var b = list.Vertices[list.Indices[i + 2]].Position - corner;
            twice += MathF.Abs(a.X * b.Y - a.Y * b.X);
        }
        return twice / 2;
    }

    static uint Mark(int slot, in DrawState state) =>
        (uint)slot | (uint)state.Effect << 8 | (uint)(Math.Clamp(state.Amount, 0, 1) * 255 + 0.5f) << 16
        | (state.Blend == Blend.Additive ? 1u : 0) << 24 | (uint)state.Mask << 25;
}
