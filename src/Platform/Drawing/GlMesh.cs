/*
 * Keeps one draw list on the graphics card, in four buffers tied together by one vertex array. The
 * constructor records the layout of the attributes once, Upload replaces what the buffers hold,
 * and Draw draws a range of the indices sent last. A list therefore has to be uploaded before any
 * of its ranges is drawn.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using Silk.NET.OpenGL;
using Velmorra.Engine.Graphics;

namespace Velmorra.Platform;

/// <summary>The triangles of a draw list on the graphics card.</summary>
sealed class GlMesh
{
    const uint Places = 4;

    readonly GL gl;
    readonly uint form, vertices, marks, places, indices;

    public unsafe GlMesh(GL gl)
    {
        this.gl = gl;
        form = gl.GenVertexArray();
        gl.BindVertexArray(form);
        vertices = gl.GenBuffer();
        marks = gl.GenBuffer();
        indices = gl.GenBuffer();
        uint stride = (uint)Unsafe.SizeOf<Vertex>();
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, vertices);
        gl.VertexAttribPointer(0, 2, VertexAttribPointerType.Float, false, stride, (void*)0);
        // The offsets 0, 8 and 16 follow the fields of Vertex: two floats, two floats, then four
        // bytes scaled to 0 to 1. Reordering that struct breaks them without an error.
        gl.VertexAttribPointer(1, 2, VertexAttribPointerType.Float, false, stride, (void*)8);
        gl.VertexAttribPointer(2, 4, VertexAttribPointerType.UnsignedByte, true, stride, (void*)16);
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, marks);
        // The integer variant keeps the bits of a mark intact. The other one would turn it into a
        // float, which the shader could not take apart.
        gl.VertexAttribIPointer(3, 1, VertexAttribIType.UnsignedInt, sizeof(uint), (void*)0);
        for (uint i = 0; i < Places; i++) gl.EnableVertexAttribArray(i);
        places = gl.GenBuffer();
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, places);
        gl.VertexAttribPointer(Places, 2, VertexAttribPointerType.Float, false, 2 * sizeof(float), (void*)0);
        // The vertex array remembers this binding, so Draw only has to bind the array.
        gl.BindBuffer(BufferTargetARB.ElementArrayBuffer, indices);
    }

    public void Upload(DrawList list, uint[] vertexMarks)
    {
        // This comes first because filling the index buffer also binds it to the current vertex
        // array, which could be another mesh's.
        gl.BindVertexArray(form);
        Fill<Vertex>(BufferTargetARB.ArrayBuffer, vertices, list.Vertices.AsSpan(0, list.VertexCount));
        Fill<uint>(BufferTargetARB.ArrayBuffer, marks, vertexMarks.AsSpan(0, list.VertexCount));
        Fill<int>(BufferTargetARB.ElementArrayBuffer, indices, list.Indices.AsSpan(0, list.IndexCount));
        // Without places the attribute is switched off, so that a draw doesn't read a buffer left
        // from an earlier, perhaps shorter list.
        if (list.HasPlaces)
        {
            Fill<Vector2>(BufferTargetARB.ArrayBuffer, places, list.Places);
            gl.EnableVertexAttribArray(Places);
        }
        else gl.DisableVertexAttribArray(Places);
    }

    public unsafe void Draw(int firstIndex, int indexCount)
    {
        gl.BindVertexArray(form);
        // OpenGL wants the start in bytes: index 6 begins at byte 24.
        gl.DrawElements(PrimitiveType.Triangles, (uint)indexCount, DrawElementsType.UnsignedInt, (void*)(firstIndex * sizeof(int)));
    }

    void Fill<T>(BufferTargetARB target, uint buffer, ReadOnlySpan<T> data) where T : unmanaged
    {
        gl.BindBuffer(target, buffer);
        gl.BufferData(target, data, BufferUsageARB.StreamDraw);
    }
}
