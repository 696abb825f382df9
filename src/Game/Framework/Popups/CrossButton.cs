using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;

namespace Velmorra.Framework;

/// <summary>The cross in the upper right corner of a popup. It closes the popup, unless the popup gives it something else to do.</summary>
public sealed class CrossButton : Button
{
    public CrossButton(Action clicked) : base(Look.Red, 78, 82)
    {
        (Name, Icon, Clicked) = ("Cross", "Icon_Close", clicked);
        (Anchors, X, Y) = (Anchors.TopRight, -32, -24);
    }
}
