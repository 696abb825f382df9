/*
 * Compiles and links two shaders into a program, and throws with the driver's log if that fails.
 * The constructor also settles which texture unit each sampler reads, and Use selects the program
 * and passes on the screen size. Uniforms are written to the selected program, so callers set what
 * they located with Find after Use.
 */
using System.Numerics;
using Silk.NET.OpenGL;

namespace Velmorra.Platform;

/// <summary>A linked pair of shaders, with which the graphics card draws triangles.</summary>
sealed class GlProgram
{
    readonly GL gl;
    readonly uint program;
    readonly int screen;
    /// <summary>
    /// The size sent last. It starts at zero like the uniform itself after linking, so the two
    /// agree from the beginning.
    /// </summary>
    Vector2 screenSize;

    public GlProgram(GL gl, string vertexSource, string fragmentSource)
    {
        this.gl = gl;
        program = gl.CreateProgram();
        uint vertex = Compile(ShaderType.VertexShader, vertexSource);
        uint fragment = Compile(ShaderType.FragmentShader, fragmentSource);
        gl.AttachShader(program, vertex);
        gl.AttachShader(program, fragment);
        gl.LinkProgram(program);
        if (gl.GetProgram(program, ProgramPropertyARB.LinkStatus) == 0) throw new InvalidOperationException(gl.GetProgramInfoLog(program));
        // An attached shader is only marked here, and lives on until the program lets go of it.
        gl.DeleteShader(vertex);
        gl.DeleteShader(fragment);
        gl.UseProgram(program);
        screen = gl.GetUniformLocation(program, "screen");
        // Sampler i reads texture unit i, and the mask reads the unit after the last page. A name
        // that the shaders don't use gives -1, which OpenGL ignores.
        for (int i = 0; i < DrawPlan.PagesPerCall; i++) gl.Uniform1(gl.GetUniformLocation(program, $"pages[{i}]"), i);
        gl.Uniform1(gl.GetUniformLocation(program, "mask"), DrawPlan.PagesPerCall);
    }

    public void Use(Vector2 size)
    {
        gl.UseProgram(program);
        if (size == screenSize) return;
        gl.Uniform2(screen, size);
        screenSize = size;
    }

    /// <summary>The number of a value that the shaders read.</summary>
    public int Find(string name) => gl.GetUniformLocation(program, name);

    uint Compile(ShaderType type, string source)
    {
        uint shader = gl.CreateShader(type);
        gl.ShaderSource(shader, source);
        gl.CompileShader(shader);
        if (gl.GetShader(shader, ShaderParameterName.CompileStatus) == 0) throw new InvalidOperationException(gl.GetShaderInfoLog(shader));
        return shader;
    }
}
