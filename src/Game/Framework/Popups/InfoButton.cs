using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;

namespace Velmorra.Framework;

/// <summary>The i, for whoever wants to know more.</summary>
public sealed class InfoButton : Button
{
    public InfoButton(Action clicked) : base(Look.Blue, 64, 66) => (Name, Icon, Clicked) = ("Guide", "Icon_Info", clicked);
}
