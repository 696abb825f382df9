/*
 * Puts together the GLSL source for drawing meshes. Vertex yields a shader that unpacks each
 * vertex's mark into page, effect, strength and use of the mask; Fragment yields one that picks
 * the page's colour, applies the effect and the mask. The constants fit only in the order used
 * here, since Corners leaves main open and Tail ends a main that Fragment began. Colours stay
 * premultiplied throughout.
 */
using System.Text;
using Velmorra.Engine.Graphics;

namespace Velmorra.Platform;

/// <summary>
/// The source code of the shaders. Each fragment shader is built for the number of texture pages in its draw call. It contains code for
/// dissolving or shining pictures only when needed, because machines without a graphics card run every line for every pixel.
/// </summary>
static class Shaders
{
    /// <summary>
    /// Ends with a line break, because the version directive needs a line to itself.
    /// </summary>
    const string Version = """
        #version 330 core

        """;

    /// <summary>
    /// A mark holds the slot in bits 0 to 7, the effect in 8 to 15, the amount in 16 to 23, the
    /// additive flag in 24 and masking in 25 and 26. So 0x02800203 means slot 3, effect 2, amount
    /// 128 / 255, not additive, masking 1. Whatever packs the marks must keep to this. Position 0,
    /// 0 lands in the lower left corner of the viewport.
    /// </summary>
    const string Corners = """
        uniform vec2 screen;
        layout(location = 0) in vec2 position;
        layout(location = 1) in vec2 uv;
        layout(location = 2) in vec4 color;
        layout(location = 3) in uint mark;
        out vec2 place;
        out vec4 tint;
        flat out uint slot;
        flat out uint effect;
        flat out uint masking;
        flat out float amount;

        void main()
        {
            gl_Position = vec4(position / screen * 2.0 - 1.0, 0.0, 1.0);
            place = uv;
            slot = mark & 255u;
            effect = mark >> 8 & 255u;
            amount = float(mark >> 16 & 255u) / 255.0;
            masking = mark >> 25 & 3u;
            // Pages are premultiplied: with no alpha of its own a colour is added to what lies below.
            bool additive = (mark >> 24 & 1u) != 0u;
            tint = vec4(color.rgb * color.a, additive ? 0.0 : color.a);

        """;

    /// <summary>Vertex shader code for effects that run across a whole graphic. It tells each pixel its position in the graphic.</summary>
    const string Whole = """
        layout(location = 4) in vec2 placeInWhole;
        out vec2 whole;

        """;

    /// <summary>
    /// The flat inputs must match the outputs of Corners in name and type. The array has room for
    /// eight pages, however few the shader reads.
    /// </summary>
    const string Head = """
        uniform sampler2D pages[8];
        uniform sampler2D mask;
        in vec2 place;
        in vec4 tint;
        flat in uint slot;
        flat in uint effect;
        flat in uint masking;
        flat in float amount;
        out vec4 result;

        float grey(vec3 color) { return dot(color, vec3(0.299, 0.587, 0.114)); }

        """;

    /// <summary>
    /// Gives the share of a pixel that is left while a picture dissolves in blotches of about 9 and
    /// 3 texels. At amount 0 both edges lie at or below 0, so everything stays; at 1 they are 1 and
    /// 1.15, so practically nothing does. At 0.5, grain below 0.425 is gone and grain above 0.575
    /// is untouched.
    /// </summary>
    const string Grain = """
        float random(vec2 cell) { return fract(sin(dot(cell, vec2(12.9898, 78.233))) * 43758.5453); }

        float noise(vec2 at)
        {
            vec2 cell = floor(at), part = smoothstep(0.0, 1.0, fract(at));
            return mix(mix(random(cell), random(cell + vec2(1, 0)), part.x),
                mix(random(cell + vec2(0, 1)), random(cell + vec2(1, 1)), part.x), part.y);
        }

        float left(vec2 pixel)
        {
            float grain = 0.7 * noise(pixel / 9.0) + 0.3 * noise(pixel / 3.0);
            return smoothstep(amount * 1.15 - 0.15, amount * 1.15, grain + 0.0001);
        }

        """;

    /// <summary>The light on a shining picture: a slanted band that moves from the left edge to the right.</summary>
    const string Shine = """
        in vec2 whole;

        float light()
        {
            float away = abs(dot(whole, vec2(0.85, 0.15)) - mix(-0.15, 1.15, amount));
            return 0.5 * (1.0 - smoothstep(0.03, 0.12, away));
        }

        """;

    /// <summary>
    /// Masking 2 and 3 write to the mask instead of the picture. With the usual blending, a cover
    /// of 0.5 over a mask of 0.4 gives 0.7 for 2, which adds, and 0.2 for 3, which takes away.
    /// Masking 1 scales all four channels by the mask, as premultiplied colours require. For the
    /// same reason white is the alpha in each channel.
    /// </summary>
    const string Tail = """
            if (masking >= 2u)
            {
                float cover = color.a * tint.a;
                result = vec4(masking == 2u ? cover : 0.0, 0.0, 0.0, cover);
                return;
            }
            if (effect == 1u) color.rgb = mix(color.rgb, vec3(grey(color.rgb)), amount);
            if (effect == 3u) color.rgb = mix(color.rgb, vec3(color.a), amount);
            result = color * tint;
            if (masking == 1u) result *= texelFetch(mask, ivec2(gl_FragCoord.xy), 0).r;
        }
        """;

    /// <summary>
    /// Only shining needs the place in the whole graphic, which comes in through attribute 4 of
    /// GlMesh.
    /// </summary>
    public static string Vertex(Effect special) =>
        special == Effect.Shine ? Version + Whole + Corners + "    whole = placeInWhole;\n}" : Version + Corners + "}";

    /// <summary>
    /// The number of pages may be 1 to 8 and must cover each slot in the call, since a higher slot
    /// would show page 0.
    /// </summary>
    public static string Fragment(int pages, Effect special)
    {
        bool dissolves = special == Effect.Dissolve, shines = special == Effect.Shine;
        var source = new StringBuilder(Version + Head);
        if (dissolves) source.Append(Grain);
        if (shines) source.Append(Shine);
        source.AppendLine("void main()").AppendLine("{").AppendLine("    vec4 color = textureLod(pages[0], place, 0.0);");
        if (dissolves) source.AppendLine("    vec2 size = vec2(textureSize(pages[0], 0));");
        // GLSL 3.30 allows only constant indices into a sampler array, hence one comparison for
        // each further page instead of pages[slot].
        for (int i = 1; i < pages; i++)
        {
            source.AppendLine($"    if (slot == {i}u) color = textureLod(pages[{i}], place, 0.0);");
            if (dissolves) source.AppendLine($"    if (slot == {i}u) size = vec2(textureSize(pages[{i}], 0));");
        }
        // Pictures with other effects can pass through the same shader, so the mark is still
        // tested. This runs before Tail, so a picture that is drawn into the mask dissolves there
        // as well.
        if (dissolves) source.AppendLine("    if (effect == 2u) color *= left(place * size);");
        if (shines) source.AppendLine("    if (effect == 4u) color.rgb = mix(color.rgb, vec3(color.a), light() * color.a);");
        return source.Append(Tail).ToString();
    }
}
