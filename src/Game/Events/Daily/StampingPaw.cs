using System.Numerics;
using Velmorra.Engine.Animation;
using Velmorra.Engine.UI;

namespace Velmorra.Events;

/// <summary>The dog's paw, which stamps a day of the calendar.</summary>
sealed class StampingPaw : Image
{
    static readonly Vector2 below = new(190, -1200);

    public StampingPaw() : base("Daily_Paw", 156, 1300)
    {
        // The paw's position is that of its toes.
        Pivot = new(0.5f, 0.952f);
        Rotation = 9;
        Active = false;
    }

    public void Press(Rect slot)
    {
        var middle = slot.World.Translation;
        var place = Parent!.ToLocal(new(middle.X, middle.Y));
        AnchoredPosition = place + below;
        Active = true;
        new Sequence()
            .Append(this.MoveAnchoredTo(place, 0.08f).With(Ease.InQuad)).Wait(0.12f)
            .Append(this.MoveAnchoredTo(place + below, 0.4f).With(Ease.InQuad))
            .OnDone(() => Active = false);
    }
}
