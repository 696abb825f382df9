using System.Numerics;
using System.Runtime.InteropServices;

namespace Velmorra.Engine.Graphics;

/// <summary>
/// A corner of a triangle: its position in units from the lower left corner of the screen, its
/// position on the texture page from 0 to 1, and its colour as a packed number.
/// </summary>
[StructLayout(LayoutKind.Sequential)]
public struct Vertex(Vector2 position, Vector2 uv, uint color)
{
    public Vector2 Position = position;
    public Vector2 Uv = uv;
    public uint Color = color;
}
