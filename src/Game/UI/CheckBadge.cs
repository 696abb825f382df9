using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;

namespace Velmorra.UI;

/// <summary>A tick at the edge of what is done, taken or chosen.</summary>
public sealed class CheckBadge : Panel
{
    const float TickShare = 0.64f;

    public CheckBadge(float side) : base(Look.GreenBadge, side, side)
    {
        CatchesTouches = false;
        Children.Add(new Image("Icon_Check", side * TickShare, side * TickShare) { Y = side / 44 });
    }
}
