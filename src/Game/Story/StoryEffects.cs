/*
 * Builds two effects that cover the room, a cloud of dust with sparkles and a flash of light, and
 * puts them on screen on request. Each is a template, and Show has ObjectGenerator make an
 * instance of it under the canvas that holds the room. Nothing here ends an effect, so the caller
 * must time it and give the object back. Whoever changes rooms behind UnlockArea waits for
 * CoveredAfter first, and must be done before the light fades.
 */
using System.Numerics;
using Velmorra.Engine;
using Velmorra.Engine.Animation;
using Velmorra.Engine.Drawing;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.UI;
using static Velmorra.Engine.Animation.ClipParts;

namespace Velmorra.Story;

/// <summary>Effects over the whole room: the dust of a clean-up, and the light behind which one room changes into the next.</summary>
static class StoryEffects
{
    /// <summary>Seconds after which <see cref="UnlockArea"/> hides the room for a while, so that another room can take its place.</summary>
    public const float CoveredAfter = 0.55f;

    static readonly Curve swell = new((0, 0.4f), (0.4f, 1), (1, 1.25f));
    /// <summary>
    /// Starts and ends at 0, so that particles neither pop in nor vanish suddenly. All three
    /// particle effects share it.
    /// </summary>
    static readonly Curve fade = new((0, 0), (0.2f, 1), (0.6f, 0.8f), (1, 0));

    /// <summary>
    /// Dust is emitted for 1.6 seconds and lives up to 1.1, so the last of it is gone after 2.7.
    /// The shine starts at 1 second, while dust still hides the room.
    /// </summary>
    public static readonly Template Clean = new("Clean", static () => new Rect
    {
        Anchors = Anchors.Fill,
        Children =
        {
            new Particles(new()
            {
                Name = "Dust", Sprites = ["Fx_Cloud", "Fx_Smoke"], Burst = 10, Rate = 26, Duration = 1.6f, Life = (0.6f, 1.1f), PlaysAtOnce = true,
                Shape = EmitShape.Box, Area = new(330, 260), Speed = (30, 120), Direction = 90, Spread = 120, Rotation = (0, 360), Spin = (-60, 60),
                Size = (0.9f, 1.9f), SizeOverLife = swell, AlphaOverLife = fade, Colors = [Color.Hex(0xfff4dc, 0.9f), Color.Hex(0xe9d2ac, 0.85f)],
            }) { InCanvas = true, Y = -180 },
            new Particles(new()
            {
                Name = "Shine", Sprites = ["Fx_Spark", "Fx_Star"], Rate = 24, Delay = 1, Duration = 1.8f, Life = (0.5f, 0.9f), PlaysAtOnce = true,
                Shape = EmitShape.Box, Area = new(330, 420), Rotation = (0, 90), Spin = (-90, 90), Size = (0.5f, 1.3f),
                AlphaOverLife = fade, Colors = [Color.White, Color.Hex(0xfff0a0)],
            }) { InCanvas = true },
        },
    });

    /// <summary>
    /// Light is opaque only from 0.5 to 0.8 seconds. CoveredAfter, at 0.55, falls inside that span
    /// and leaves 0.25 seconds for the change, so keep them in step. Tracks find their targets by
    /// name.
    /// </summary>
    static readonly Clip opening = new("Open", 1.5f)
    {
        Fade("Light", (0, 0), (0.5f, 1, Ease.InQuad), (0.8f, 1), (1.5f, 0, Ease.InOutSine)),
        Fade("Rays", (0, 0), (0.35f, 1), (0.9f, 1), (1.5f, 0)),
        Scale("Rays", (0, 0.2f), (0.6f, 1, Ease.OutCubic), (1.5f, 1.3f)),
    };

    public static readonly Template UnlockArea = new("UnlockArea", static () => new Rect
    {
        Anchors = Anchors.Fill, Components = { new Animator([opening]) },
        Children =
        {
            new TurningRays(1900) { Color = Color.Hex(0xffe9a0) },
            new Image(Color.Hex(0xfffbe8)) { Name = "Light", Anchors = Anchors.Fill, Alpha = 0 },
            new Particles(new()
            {
                Name = "Stars", Sprites = ["Fx_Star", "Fx_Spark"], Burst = 40, Life = (0.9f, 1.4f), PlaysAtOnce = true, Delay = 0.1f,
                Shape = EmitShape.Disc, Area = new(60), Speed = (250, 1100), Drag = 2, Rotation = (0, 360), Spin = (-180, 180), Size = (0.8f, 2.2f),
                AlphaOverLife = fade, Colors = [Color.Hex(0xffd24a), Color.Hex(0xff9ac0), Color.Hex(0x8fd4ff), Color.White],
            }) { InCanvas = true },
        },
    });

    /// <summary>Shows an effect over the room, until the caller gives it back to the pool.</summary>
    public static SceneObject? Show(Template effect)
    {
        // The room must exist and have a canvas above it, or this throws.
        var shown = ObjectGenerator.Instance.GenerateObject(effect, EpisodeRigManager.Instance.Object.GetUp<Canvas>()!.Object);
        if (shown is Rect rect) rect.AnchoredPosition = Vector2.Zero;
        return shown;
    }
}
