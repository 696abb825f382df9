/*
 * Keeps the live particles packed at the front of an array that grows on demand, with Count
 * marking their end. The emitter adds particles, MoveOn ages and moves them and closes the gaps,
 * and Draw turns each into a quad. Size and colour over a life are worked out from age while
 * drawing, so the stored values stay as they were emitted.
 */
using System.Numerics;
using Velmorra.Engine.Graphics;

namespace Velmorra.Engine.Drawing;

/// <summary>The live particles of one emitter. Moves and draws them, and removes those whose time is up.</summary>
sealed class ParticleCloud(ParticleRecipe recipe)
{
    Particle[] items = [];

    public int Count { get; private set; }

    public void Add(in Particle particle)
    {
        if (Count == items.Length) Array.Resize(ref items, Math.Max(16, Count * 2));
        items[Count++] = particle;
    }

    public void Clear() => Count = 0;

    public void MoveOn(float time, float unit)
    {
        // Exponential decay makes drag independent of the frame rate: two steps of 0.5 s slow a
        // particle as much as one of 1 s.
        float keep = recipe.Drag == 0 ? 1 : MathF.Exp(-recipe.Drag * time);
        float fall = recipe.Gravity * unit * time;
        int kept = 0;
        for (int i = 0; i < Count; i++)
        {
            ref var particle = ref items[i];
            particle.Age += time;
            if (particle.Age >= particle.Life) continue;
            particle.Speed *= keep;
            particle.Speed.Y -= fall;
            particle.Place += particle.Speed * time;
            particle.Rotation += particle.Spin * time;
            // Survivors slide down over expired ones in unchanged order: if B of A, B, C expires,
            // C moves to slot 1.
            if (kept != i) items[kept] = particle;
            kept++;
        }
        Count = kept;
    }

    public void Draw(Painter painter, in Matrix3x2 toScreen)
    {
        for (int from = 0, to; from < Count; from = to)
        {
            var page = items[from].Sprite.Page;
            // Neighbours on the same page share one mesh; sorting by page instead would change
            // which particles overlap which.
            for (to = from + 1; to < Count && items[to].Sprite.Page == page;) to++;
            if (page == null) continue;
            painter.Mesh(page, (to - from) * 4, (to - from) * 6, out var vertices, out var indices, out int first);
            for (int i = from; i < to; i++)
            {
                int place = i - from;
                Draw(painter, toScreen, items[i], vertices.Slice(place * 4, 4));
                DrawList.JoinCorners(indices.Slice(place * 6, 6), first + place * 4);
            }
        }
    }

    void Draw(Painter painter, in Matrix3x2 toScreen, in Particle particle, Span<Vertex> corners)
    {
        // Stays below 1, because MoveOn drops a particle once its age reaches Life.
        float age = particle.Age / particle.Life;
        float size = particle.Size * (recipe.SizeOverLife?.Evaluate(age) ?? 1);
        float turn = recipe.FacesFlight ? MathF.Atan2(particle.Speed.Y, particle.Speed.X) : float.DegreesToRadians(particle.Rotation);
        var (sin, cos) = MathF.SinCos(turn);
        var half = particle.Sprite.Size * (size / 2);
        // The cosine narrows the quad to nothing and then mirrors it, like a turning leaf; a
        // Tumble of 2 gives two full turns per unit of age.
        if (particle.Tumble != 0) half.X *= MathF.Cos((particle.Flip + particle.Tumble * particle.Age) * MathF.Tau);
        var right = Vector2.TransformNormal(new(cos * half.X, sin * half.X), toScreen);
        var up = Vector2.TransformNormal(new(-sin * half.Y, cos * half.Y), toScreen);
        var middle = Vector2.Transform(particle.Place, toScreen);

        var color = recipe.LastColor is { } last ? Color.Lerp(particle.Color, last, age) : particle.Color;
        if (recipe.AlphaOverLife is { } alpha) color = color with { A = color.A * alpha.Evaluate(age) };
        uint tint = painter.Tint(color);
        var uv = particle.Sprite.Uv;
        corners[0] = new(middle - right - up, new(uv.Left, uv.Bottom), tint);
        corners[1] = new(middle + right - up, new(uv.Right, uv.Bottom), tint);
        corners[2] = new(middle + right + up, new(uv.Right, uv.Top), tint);
        corners[3] = new(middle - right + up, new(uv.Left, uv.Top), tint);
    }
}
