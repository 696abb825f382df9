using System.Numerics;
using System.Runtime.InteropServices;

namespace Velmorra.Engine.Graphics;

/// <summary>One corner of a triangle: virtual-screen units from the lower left, texture place 0 to 1, packed colour.</summary>
[StructLayout(LayoutKind.Sequential)]
public struct Vertex(Vector2 position, Vector2 uv, uint color)
{
    public Vector2 Position = position;
    public Vector2 Uv = uv;
    public uint Color = color;
}
