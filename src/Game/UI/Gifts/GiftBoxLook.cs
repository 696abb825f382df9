/*
 * Holds the motion and particle data from which GiftBox is built. GiftBox hands Clips to its
 * Animator, and the tracks reach its nested children through paths of their names. The "Open"
 * event inside the clip of the same name makes GiftBox play Burst, so the particles start while
 * the lid is already rising.
 */
using Velmorra.Engine.Animation;
using Velmorra.Engine.Drawing;
using static Velmorra.Engine.Animation.ClipParts;

namespace Velmorra.UI;

/// <summary>How a reward box moves, and what flies out of it.</summary>
static class GiftBoxLook
{
    /// <summary>
    /// These paths must match the Name values nested in GiftBox. Top holds both lid and bow, so one
    /// track moves the two together.
    /// </summary>
    const string Box = "Box", Top = "Box/Parts/Top", Light = "Box/Parts/Light";

    /// <summary>
    /// Each Idle track ends on the value it starts with, so the loop closes without a jump: the
    /// last keys lie at 1.64 of 2.2, which leaves a pause before the next hop. In Open, the box
    /// squashes until 0.2, and Top leaves at 0.26 and fades from 0.7 to 1 while it falls.
    /// </summary>
    public static readonly Clip[] Clips =
    [
        new("Rest"),
        new("Idle", 2.2f, loop: true)
        {
            // While the box waits to be opened, it hops and rattles again and again. Its lid lifts, and light shines out.
            ScaleY(Box, (0.9f, 1), (1.05f, 0.88f), (1.2f, 1.08f), (1.36f, 0.94f), (1.5f, 1.02f), (1.64f, 1)),
            ScaleX(Box, (0.9f, 1), (1.05f, 1.08f), (1.2f, 0.95f), (1.36f, 1.05f), (1.5f, 0.99f), (1.64f, 1)),
            Rotate(Box, (1.05f, 0), (1.14f, 6), (1.24f, -6), (1.34f, 5), (1.44f, -4), (1.54f, 2), (1.64f, 0)),
            Rotate(Top, (1.1f, 0), (1.2f, -7), (1.3f, 6), (1.4f, -4), (1.54f, 0)),
            Fade(Light, (1.1f, 0), (1.22f, 0.55f), (1.5f, 0)),
            ScaleY(Light, (1.1f, 0.3f), (1.22f, 0.55f), (1.5f, 0.3f)),
        },
        new("Open")
        {
            ScaleY(Box, (0, 1), (0.2f, 0.72f), (0.32f, 1.22f, Ease.OutQuad), (0.46f, 0.9f), (0.6f, 1.04f), (0.74f, 1)),
            ScaleX(Box, (0, 1), (0.2f, 1.16f), (0.32f, 0.9f, Ease.OutQuad), (0.46f, 1.07f), (0.6f, 0.98f), (0.74f, 1)),
            Rotate(Box, (0, 0), (0.05f, 3), (0.1f, -3), (0.15f, 3), (0.2f, 0)),
            MoveY(Top, (0.26f, 0), (0.6f, 150, Ease.OutQuad), (1, 70, Ease.InQuad)),
            MoveX(Top, (0.26f, 0), (1, 130, Ease.Linear)),
            Rotate(Top, (0.26f, 0), (1, -230, Ease.Linear)),
            Fade($"{Top}/Lid", (0.7f, 1), (1, 0)),
            Fade($"{Top}/Bow", (0.7f, 1), (1, 0)),
            Fade(Light, (0.24f, 0), (0.32f, 0.95f), (0.8f, 0.7f), (1.3f, 0.5f)),
            ScaleY(Light, (0.24f, 0.2f), (0.4f, 1.2f, Ease.OutQuad), (0.7f, 1)),
            Fade("Flash", (0.24f, 0), (0.3f, 0.9f), (0.6f, 0)),
            Scale("Flash", (0.24f, 0.2f), (0.6f, 1.5f, Ease.OutCubic)),
            Fade("Rays", (0.26f, 0), (0.42f, 0.9f), (1.3f, 0.45f)),
            Scale("Rays", (0.26f, 0.3f), (0.6f, 1.1f, Ease.OutCubic), (1.3f, 1)),
            Rotate("Rays", (0.26f, 0), (1.3f, 40, Ease.OutQuad)),
            Event(0.42f, "Open"),
        },
    ];

    /// <summary>
    /// AlphaOverLife counts in shares of a particle's life: one that lives 1 second stays opaque
    /// for 0.7 seconds, then fades out.
    /// </summary>
    public static readonly ParticleRecipe Burst = new()
    {
        Name = "GiftBurst",
        Sprites = ["Fx_Star", "Fx_Confetti1", "Fx_Confetti2", "Fx_Confetti3", "Fx_Confetti4"],
        Burst = 26,
        Life = (0.7f, 1.2f),
        Shape = EmitShape.Disc,
        Area = new(26),
        Direction = 90,
        Spread = 110,
        Speed = (260, 560),
        Gravity = 900,
        Drag = 1.2f,
        Rotation = (0, 360),
        Spin = (-400, 400),
        Size = (0.7f, 1.3f),
        AlphaOverLife = new((0, 1), (0.7f, 1), (1, 0)),
    };
}
