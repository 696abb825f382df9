using System.Numerics;

namespace Velmorra.Engine.Graphics;

/// <summary>The picture of one frame in drawing order: triangles in batches of equal state.</summary>
public sealed class DrawList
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

    /// <summary>Whether <see cref="Places"/> is filled in for at least one graphic.</summary>
    public bool HasPlaces { get; private set; }

    /// <summary>
    /// The position of each vertex in the graphic that it belongs to, from 0 to 1, counted from the
    /// lower left. Only valid for the vertices given to <see cref="AddPlaces"/>.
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

    /// <summary>Fills in <see cref="Places"/> for a graphic. The graphic consists of all vertices from the given one to the last.</summary>
    /// <param name="toGraphic">Converts positions on the screen to positions in the graphic, where it isn't rotated.</param>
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
    /// Reserves room for a mesh, which the caller fills in. Indices are counted from
    /// <paramref name="first"/>, the number of the first new vertex.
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
