using System.Numerics;
using Velmorra.Engine;
using Velmorra.Engine.Animation;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using static Velmorra.Engine.Animation.ClipParts;

namespace Velmorra.UI;

/// <summary>Points at what to touch, and nods.</summary>
public static class TutorialArrow
{
    static readonly Clip nod = new("Nod", 0.8f, loop: true)
    {
        MoveY("Hand", (0, 0), (0.4f, 22, Ease.InOutSine), (0.8f, 0, Ease.InOutSine)),
    };

    public static readonly Template Template = new(nameof(TutorialArrow), static () => new Rect(110, 130)
    {
        Components = { new Animator([nod]) { IsUnscaled = true } },
        Children = { new Image("Pointer", 110, 130) { Name = "Hand", CatchesTouches = false } },
    });

    /// <summary>Takes an arrow from the pool; the caller gives it back. It points up unless it is turned.</summary>
    public static SceneObject Create(SceneObject parent, Vector2 pos, float rot)
    {
        var arrow = (Rect)ObjectGenerator.Instance.GenerateObject(Template, parent)!;
        arrow.Scale = Vector2.One;
        arrow.AnchoredPosition = pos;
        arrow.Rotation = rot;
        return arrow;
    }
}
