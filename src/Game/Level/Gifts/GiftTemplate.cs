/*
 * Builds the object that PobbleGiftActivate drives. Its ActivateRoutine plays the Drop clip, and
 * the clip's event makes it swap the piece. The clip moves the sprite by the name Image, so both
 * must keep that name.
 */
using Module_3Match;
using Velmorra.Engine;
using Velmorra.Engine.Animation;
using Velmorra.Engine.Drawing;
using static Velmorra.Engine.Animation.ClipParts;

namespace Velmorra.Level;

/// <summary>A gift box that drops out of the air, lands on its piece and bursts.</summary>
static class GiftTemplate
{
    const int AboveAll = 650;
    const float Burst = 0.4f;

    /// <summary>
    /// The box lands at 0.4 * 0.75 = 0.3 s, swells until the event at 0.4 s and has shrunk to
    /// nothing at 0.5 s, just as ActivateRoutine stops waiting.
    /// </summary>
    static readonly Clip drop = new("Drop", 0.5f)
    {
        MoveY("Image", (0, 420), (Burst * 0.75f, 0, Ease.InQuad)),
        Scale("Image", (0, 1.3f), (Burst * 0.75f, 0.9f), (Burst, 1.1f, Ease.OutQuad), (0.5f, 0, Ease.InBack)),
        Event(Burst),
    };

    public static readonly Template Template = new(nameof(Activates.Vexa_PobbleGift), Build);

    static SceneObject Build()
    {
        var animator = new Animator([drop]);
        var gift = new PobbleGiftActivate
        {
            animator = animator,
            image = new SpriteRenderer("Gift1") { Name = "Image", Size = new(84, 84), SortingOrder = AboveAll },
            FX = new SceneObject("Trail") { Children = { new Particles(Recipes.Glitter with { Order = AboveAll - 1 }) } },
        };
        return new() { Components = { gift, animator }, Children = { gift.FX, gift.image } };
    }
}
