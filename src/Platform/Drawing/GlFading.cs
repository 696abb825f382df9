using System.Numerics;
using Silk.NET.OpenGL;

namespace Velmorra.Platform;

/// <summary>Draws a picture of the whole window, which fades with the distance from the game's screen.</summary>
sealed class GlFading
{
    /// <summary>One triangle that covers the whole window.</summary>
    const string Corners = """
        #version 330 core

        void main() { gl_Position = vec4(vec2(gl_VertexID & 1, gl_VertexID >> 1) * 4.0 - 1.0, 0.0, 1.0); }
        """;

    const string Pixels = """
        #version 330 core
        uniform sampler2D picture;
        uniform vec2 screen;
        uniform vec2 margin;
        uniform float reach;
        out vec4 result;

        void main()
        {
            vec2 away = max(margin - gl_FragCoord.xy, gl_FragCoord.xy - screen + margin);
            result = texelFetch(picture, ivec2(gl_FragCoord.xy), 0) * (1.0 - smoothstep(0.0, reach, max(away.x, away.y)));
        }
        """;

    readonly GL gl;
    readonly GlProgram program;
    readonly uint form;
    readonly int margin, reach;

    public GlFading(GL gl)
    {
        this.gl = gl;
        program = new(gl, Corners, Pixels);
        form = gl.GenVertexArray();
        (margin, reach) = (program.Find("margin"), program.Find("reach"));
    }

    /// <param name="beyond">How far the window reaches beyond the game's screen on each side, in pixels.</param>
    /// <param name="distance">The distance from the screen at which nothing is left of the picture, in pixels.</param>
    public void Draw(uint picture, Vector2 size, Vector2 beyond, float distance)
    {
        program.Use(size);
        gl.Uniform2(margin, beyond);
        gl.Uniform1(reach, distance);
        gl.ActiveTexture(TextureUnit.Texture0);
        gl.BindTexture(TextureTarget.Texture2D, picture);
        gl.BindVertexArray(form);
        gl.DrawArrays(PrimitiveType.Triangles, 0, 3);
    }
}
