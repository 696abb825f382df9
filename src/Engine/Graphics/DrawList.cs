using System.Numerics;

namespace Velmorra.Engine.Graphics;

/// <summary>The picture of one frame in drawing order: triangles in batches of equal state.</summary>
public sealed partial class DrawList
{
    public readonly record struct Batch(DrawState State, int FirstVertex, int FirstIndex, int IndexCount);

    public Vertex[] Vertices = new Vertex[4096];
    public int[] Indices = new int[8192];
    Vector2[] places = [];

    public int VertexCount { get; private set; }
    public int IndexCount { get; private set; }
    public List<Batch> Batches { get; } = new(64);

    /// <summary>Rises with each rebuild, so that an unchanged picture need not be uploaded again.</summary>
    public int Version { get; private set; }

    /// <summary>Whether anything in the picture needs <see cref="Places"/>. If not, the graphics card doesn't get them.</summary>
    public bool HasPlaces { get; private set; }

    /// <summary>
    /// Where each vertex lies on its graphic: (0, 0) is the lower left corner of the whole graphic, (1, 1) the upper right one. This way
    /// one shine can run across a panel that is drawn in nine parts. Only graphics for which <see cref="AddPlaces"/> was called have
    /// places; for all others, old values stand here.
    /// </summary>
    public Span<Vector2> Places
    {
        get
        {
            if (places.Length < VertexCount) Array.Resize(ref places, Vertices.Length);
            return places.AsSpan(0, VertexCount);
        }
    }

    public void Clear()
    {
        HasPlaces = false;
        VertexCount = 0;
        IndexCount = 0;
        Batches.Clear();
        Version++;
    }

    /// <summary>Fills in <see cref="Places"/> for the graphic that was just added.</summary>
    /// <param name="first">The graphic's first vertex. All later ones belong to it too.</param>
    /// <param name="toGraphic">Converts positions on the screen to the graphic's own, in which it stands upright.</param>
    public void AddPlaces(int first, in Matrix3x2 toGraphic)
    {
        if (first == VertexCount) return;
        HasPlaces = true;
        var own = Places[first..];
        Vector2 low = new(float.MaxValue), high = new(float.MinValue);
        for (int i = 0; i < own.Length; i++)
        {
            own[i] = Vector2.Transform(Vertices[first + i].Position, toGraphic);
            (low, high) = (Vector2.Min(low, own[i]), Vector2.Max(high, own[i]));
        }
        // Prevents a division by 0 for graphics without a width or height, such as lines.
        var size = Vector2.Max(high - low, new(1e-6f));
        foreach (ref var place in own) place = (place - low) / size;
    }

    /// <summary>Adds a quad. Its corners are given in this order: lower left, lower right, upper right, upper left.</summary>
    public void Quad(in DrawState state, Vector2 a, Vector2 b, Vector2 c, Vector2 d, UvRect uv, uint color)
    {
        Reserve(state, 4, 6, out var vertices, out var indices, out int first);
        vertices[0] = new(a, new(uv.Left, uv.Bottom), color);
        vertices[1] = new(b, new(uv.Right, uv.Bottom), color);
        vertices[2] = new(c, new(uv.Right, uv.Top), color);
        vertices[3] = new(d, new(uv.Left, uv.Top), color);
        JoinCorners(indices, first);
    }

    /// <summary>Writes the indices for the two triangles of a quad. Its corners are four vertices in a row.</summary>
    public static void JoinCorners(Span<int> indices, int first) => Join(indices, first, first + 1, first + 2, first + 3);

    /// <summary>
    /// Writes the indices for the two triangles of a quad. Its corners are given in the order in which they lie around it.
    /// </summary>
    public static void Join(Span<int> indices, int a, int b, int c, int d)
    {
        indices[0] = indices[3] = a;
        indices[1] = b;
        indices[2] = indices[4] = c;
        indices[5] = d;
    }

    /// <summary>
    /// Adds a mesh, which the caller has to fill in before anything else is added. Indices count the vertices of the whole list, where
    /// the mesh begins with number <paramref name="first"/>.
    /// </summary>
    public void Reserve(scoped in DrawState state, int vertexCount, int indexCount, out Span<Vertex> vertices, out Span<int> indices, out int first)
    {
        while (VertexCount + vertexCount > Vertices.Length) Array.Resize(ref Vertices, Vertices.Length * 2);
        while (IndexCount + indexCount > Indices.Length) Array.Resize(ref Indices, Indices.Length * 2);
        first = VertexCount;
        vertices = Vertices.AsSpan(VertexCount, vertexCount);
        indices = Indices.AsSpan(IndexCount, indexCount);
        int last = Batches.Count - 1;
        if (last >= 0 && Batches[last].State == state)
            Batches[last] = Batches[last] with { IndexCount = Batches[last].IndexCount + indexCount };
        else
            Batches.Add(new(state, VertexCount, IndexCount, indexCount));
        VertexCount += vertexCount;
        IndexCount += indexCount;
    }
}
