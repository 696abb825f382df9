using System.Numerics;
using Silk.NET.OpenGL;

namespace Velmorra.Platform;

/// <summary>Draws a picture of the whole window, which fades with the distance from the game's screen.</summary>
sealed class GlFading(GL gl)
{
    /// <summary>One triangle that covers the whole window.</summary>
    const string Corners = """
        #version 330 core

        void main() { gl_Position = vec4(vec2(gl_VertexID & 1, gl_VertexID >> 1) * 4.0 - 1.0, 0.0, 1.0); }
        """;

    const string Pixels = """
        #version 330 core
        uniform sampler2D picture;
        uniform vec2 size;
        uniform vec2 margin;
        uniform float reach;
        out vec4 result;

        void main()
        {
            vec2 away = max(margin - gl_FragCoord.xy, gl_FragCoord.xy - size + margin);
            result = texelFetch(picture, ivec2(gl_FragCoord.xy), 0) * (1.0 - smoothstep(0.0, reach, max(away.x, away.y)));
        }
        """;

    readonly GlProgram program = new(gl, Corners, Pixels);
    readonly uint form = gl.GenVertexArray();

    /// <param name="margin">How far the window reaches beyond the game's screen on each side, in pixels.</param>
    /// <param name="reach">The distance from the screen at which nothing is left of the picture, in pixels.</param>
    public void Draw(uint picture, Vector2 size, Vector2 margin, float reach)
    {
        program.Use(size);
        program.Set("size", size);
        program.Set("margin", margin);
        program.Set("reach", reach);
        gl.ActiveTexture(TextureUnit.Texture0);
        gl.BindTexture(TextureTarget.Texture2D, picture);
        gl.BindVertexArray(form);
        gl.DrawArrays(PrimitiveType.Triangles, 0, 3);
    }
}
