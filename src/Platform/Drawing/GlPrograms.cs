using System.Numerics;
using Silk.NET.OpenGL;

namespace Velmorra.Platform;

/// <summary>The programs for calls of one, two, four and eight pages, compiled when first needed.</summary>
sealed class GlPrograms(GL gl)
{
    readonly GlProgram?[] programs = new GlProgram?[8];

    public void Use(in DrawPlan.Call call, Vector2 screen)
    {
        int size = BitOperations.Log2((uint)call.PageCount * 2 - 1);
        ref var program = ref programs[size + (call.Dissolves ? 4 : 0)];
        program ??= new(gl, Shaders.Vertex, Shaders.Fragment(1 << size, call.Dissolves));
        program.Use(screen);
    }
}
