using System.Numerics;
using Silk.NET.OpenGL;

namespace Velmorra.Platform;

/// <summary>The one shader program, which draws everything.</summary>
sealed class GlProgram
{
    readonly GL gl;
    readonly int screen, masking;

    public GlProgram(GL gl)
    {
        this.gl = gl;
        uint program = gl.CreateProgram();
        uint vertex = Compile(ShaderType.VertexShader, Shaders.Vertex);
        uint fragment = Compile(ShaderType.FragmentShader, Shaders.Fragment);
        gl.AttachShader(program, vertex);
        gl.AttachShader(program, fragment);
        gl.LinkProgram(program);
        if (gl.GetProgram(program, ProgramPropertyARB.LinkStatus) == 0) throw new InvalidOperationException(gl.GetProgramInfoLog(program));
        gl.DeleteShader(vertex);
        gl.DeleteShader(fragment);
        gl.UseProgram(program);
        screen = gl.GetUniformLocation(program, "screen");
        masking = gl.GetUniformLocation(program, "masking");
        for (int i = 0; i < DrawPlan.PagesPerCall; i++) gl.Uniform1(gl.GetUniformLocation(program, $"pages[{i}]"), i);
    }

    public void SetScreen(Vector2 size) => gl.Uniform2(screen, size);
    public void SetMasking(bool on) => gl.Uniform1(masking, on ? 1 : 0);

    uint Compile(ShaderType type, string source)
    {
        uint shader = gl.CreateShader(type);
        gl.ShaderSource(shader, source);
        gl.CompileShader(shader);
        if (gl.GetShader(shader, ShaderParameterName.CompileStatus) == 0) throw new InvalidOperationException(gl.GetShaderInfoLog(shader));
        return shader;
    }
}
