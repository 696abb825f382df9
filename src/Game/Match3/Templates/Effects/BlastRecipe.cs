/*
 * Builds a bomb's explosion as one recipe, with smoke as the parent and six brighter layers as its
 * children. Make turns the reach into a radius and a scale, from which most areas, speeds and
 * sizes follow, while lifetimes stay the same for every reach. The local function Layer gives each
 * layer the common settings, and "with" then overrides what differs.
 */
using Velmorra.Engine.Animation;
using Velmorra.Engine.Drawing;
using Velmorra.Engine.Graphics;

namespace Module_3Match;

/// <summary>
/// The explosion of a bomb: a warm flash, turning flames, balls of fire at their edge, and smoke. The fire doesn't use additive
/// blending, because ten bombs at once would then turn white.
/// </summary>
static class BlastRecipe
{
    /// <summary>
    /// Ends slightly above full size, so the layers that use it rely on burnOut to disappear.
    /// </summary>
    static readonly Curve open = new(new(0, 0.45f, 0, 5), new(0.5f, 1, 0.3f), new(1, 1.06f, 0));
    /// <summary>
    /// Peaks at 0.4 of the life and ends at size 0, which is why fireballs, heat and streaks have
    /// no alpha curve.
    /// </summary>
    static readonly Curve flare = new(new(0, 0.4f, 0, 6), new(0.4f, 1, 0), new(1, 0, -3));
    /// <summary>
    /// Smoke still has 0.55 of its size at the end; thinOut is what makes it vanish.
    /// </summary>
    static readonly Curve drift = new(new(0, 0.4f, 0, 5), new(0.4f, 1, 0), new(1, 0.55f, -1));
    /// <summary>
    /// Full strength for just over half the life: flames that live 0.34 s start to fade at about
    /// 0.19 s.
    /// </summary>
    static readonly Curve burnOut = new((0, 1), (0.55f, 1), (1, 0));
    static readonly Curve thinOut = new((0, 1), (0.35f, 0.85f), (1, 0));
    static readonly Color[] smoke = [Color.Hex(0xf2dfe0), Color.Hex(0xd9c8e0), Color.Hex(0xffe2c4)];

    /// <summary>Makes an explosion that reaches <paramref name="reach"/> cells to each side and starts after a delay, in seconds.</summary>
    public static ParticleRecipe Make(float reach, float delay)
    {
        // The added half cell takes the reach from the middle of a cell to the outer edge of the
        // last one, so a reach of 0 still covers half a cell each way. Scale is 1 at a radius of
        // 64.
        float radius = (reach + 0.5f) * Global.SlotOffset, scale = radius / 64;
        // Counts grow with the reach, and the cast drops fractions: a reach of 5 gives 28 puffs of
        // smoke, 17 fireballs and 35 streaks.
        return Layer("Fx_Cloud") with
        {
            Burst = (int)(8 + reach * 4),
            Life = (0.45f, 0.85f),
            Shape = EmitShape.Disc,
            Area = new(radius * 0.6f),
            Speed = (radius * 0.5f, radius * 1.9f),
            Drag = 4,
            Gravity = -70,
            Rotation = (0, 360),
            Spin = (-70, 70),
            Size = (scale * 0.3f, scale * 0.6f),
            SizeOverLife = drift,
            AlphaOverLife = thinOut,
            Colors = smoke,
            Children =
            [
                Layer("Fx_Ring", 1) with { Life = 0.36f, Size = scale * 1.25f, SizeOverLife = open, AlphaOverLife = burnOut, Colors = [Color.Hex(0xffe9a8)] },
                Layer("Fx_Flames", 2) with { Life = 0.34f, Size = scale, Spin = 130, SizeOverLife = open, AlphaOverLife = burnOut },
                Layer("Fx_Fireball", 3) with
                {
                    Burst = (int)(7 + reach * 2), Life = (0.3f, 0.5f),
                    Shape = EmitShape.Ring, Area = new(radius * 0.35f), Speed = (radius * 1.2f, radius * 3.4f), Drag = 7,
                    Rotation = (0, 360), Spin = (-240, 240), Size = (scale * 0.4f, scale * 0.85f), SizeOverLife = flare, LastColor = Color.Hex(0xffd2c4),
                },
                Layer("Fx_Heat", 4) with { Life = 0.3f, Size = scale * 0.68f, Spin = -200, SizeOverLife = flare },
                Layer("Fx_Streak", 5) with
                {
                    Burst = (int)(10 + reach * 5), Life = (0.25f, 0.5f),
                    Shape = EmitShape.Ring, Area = new(radius * 0.3f), Speed = (radius * 2, radius * 5), Drag = 3,
                    Size = (0.5f, 1), SizeOverLife = flare, Colors = [Color.Hex(0xffe27a), Color.Hex(0xffb53a)], FacesFlight = true,
                },
                Layer("Fx_Flash", 6) with { Life = 0.09f, Size = scale * 0.8f, AlphaOverLife = burnOut, Colors = [Color.Hex(0xffdf8a, 0.7f)] },
            ],
        };

        // Order 0 is the smoke, and the children count up from 1 to 6 to set their drawing order.
        // The delay is captured here, so all layers get the same one.
        ParticleRecipe Layer(string sprite, int order = 0) =>
            new() { Name = sprite, Sprites = [sprite], Burst = 1, Order = order, Delay = delay, PlaysAtOnce = true };
    }
}
