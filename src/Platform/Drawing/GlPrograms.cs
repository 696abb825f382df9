using System.Numerics;
using Silk.NET.OpenGL;
using Velmorra.Engine.Graphics;

namespace Velmorra.Platform;

/// <summary>The programs for calls of one, two, four and eight pages, and for each special effect, compiled when first needed.</summary>
sealed class GlPrograms(GL gl)
{
    readonly Dictionary<(int Size, Effect Special), GlProgram> programs = [];

    public void Use(in DrawPlan.Call call, Vector2 screen)
    {
        var kind = (BitOperations.Log2((uint)call.PageCount * 2 - 1), call.Special);
        if (!programs.TryGetValue(kind, out var program))
            programs[kind] = program = new(gl, Shaders.Vertex(call.Special), Shaders.Fragment(1 << kind.Item1, call.Special));
        program.Use(screen);
    }
}
