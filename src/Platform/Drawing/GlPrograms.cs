using System.Numerics;
using Silk.NET.OpenGL;
using Velmorra.Engine.Graphics;

namespace Velmorra.Platform;

/// <summary>
/// The shader programs for draw calls of one, two, four and eight texture pages, and for each special
/// effect. Compiled when first needed.
/// </summary>
sealed class GlPrograms(GL gl)
{
    readonly Dictionary<(int Size, Effect Special), GlProgram> programs = [];

    public void Use(in DrawPlan.Call call, Vector2 screen)
    {
        int size = BitOperations.Log2((uint)call.PageCount * 2 - 1);
        if (!programs.TryGetValue((size, call.Special), out var program))
            programs[(size, call.Special)] = program = new(gl, Shaders.Vertex(call.Special), Shaders.Fragment(1 << size, call.Special));
        program.Use(screen);
    }
}
