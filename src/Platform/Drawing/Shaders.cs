namespace Velmorra.Platform;

static class Shaders
{
    public const string Vertex = """
        #version 330 core
        uniform vec2 screen;
        layout(location = 0) in vec2 position;
        layout(location = 1) in vec2 uv;
        layout(location = 2) in vec4 color;
        layout(location = 3) in uint mark;
        out vec2 place;
        out vec4 tint;
        flat out uint slot;
        flat out uint effect;
        flat out float amount;

        void main()
        {
            gl_Position = vec4(position / screen * 2.0 - 1.0, 0.0, 1.0);
            place = uv;
            slot = mark & 255u;
            effect = mark >> 8 & 255u;
            amount = float(mark >> 16 & 255u) / 255.0;
            // Pages are premultiplied: with no alpha of its own a colour is added to what lies below.
            bool additive = (mark >> 24) != 0u;
            tint = vec4(color.rgb * color.a, additive ? 0.0 : color.a);
        }
        """;

    public const string Fragment = """
        #version 330 core
        uniform sampler2D pages[8];
        uniform bool masking;
        in vec2 place;
        in vec4 tint;
        flat in uint slot;
        flat in uint effect;
        flat in float amount;
        out vec4 result;

        vec4 texel(out vec2 size)
        {
            switch (slot)
            {
                case 0u: size = vec2(textureSize(pages[0], 0)); return textureLod(pages[0], place, 0.0);
                case 1u: size = vec2(textureSize(pages[1], 0)); return textureLod(pages[1], place, 0.0);
                case 2u: size = vec2(textureSize(pages[2], 0)); return textureLod(pages[2], place, 0.0);
                case 3u: size = vec2(textureSize(pages[3], 0)); return textureLod(pages[3], place, 0.0);
                case 4u: size = vec2(textureSize(pages[4], 0)); return textureLod(pages[4], place, 0.0);
                case 5u: size = vec2(textureSize(pages[5], 0)); return textureLod(pages[5], place, 0.0);
                case 6u: size = vec2(textureSize(pages[6], 0)); return textureLod(pages[6], place, 0.0);
                default: size = vec2(textureSize(pages[7], 0)); return textureLod(pages[7], place, 0.0);
            }
        }

        float random(vec2 cell) { return fract(sin(dot(cell, vec2(12.9898, 78.233))) * 43758.5453); }

        float noise(vec2 at)
        {
            vec2 cell = floor(at), part = smoothstep(0.0, 1.0, fract(at));
            return mix(mix(random(cell), random(cell + vec2(1, 0)), part.x),
                mix(random(cell + vec2(0, 1)), random(cell + vec2(1, 1)), part.x), part.y);
        }

        void main()
        {
            vec2 size;
            vec4 color = texel(size);
            if (masking)
            {
                if (color.a * tint.a < 0.5) discard;
                result = vec4(0.0);
                return;
            }
            if (effect == 1u) color.rgb = mix(color.rgb, vec3(dot(color.rgb, vec3(0.299, 0.587, 0.114))), amount);
            else if (effect == 2u)
            {
                float grain = 0.7 * noise(place * size / 9.0) + 0.3 * noise(place * size / 3.0);
                color *= smoothstep(amount * 1.15 - 0.15, amount * 1.15, grain + 0.0001);
            }
            else if (effect == 3u) color.rgb = mix(color.rgb, vec3(color.a), amount);
            result = color * tint;
        }
        """;
}
