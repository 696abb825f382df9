using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;

namespace Velmorra.Framework;

/// <summary>The button with an "i", which opens an explanation.</summary>
public sealed class InfoButton : Button
{
    public InfoButton(Action clicked) : base(Look.Blue, 64, 66) => (Name, Icon, Clicked) = ("Guide", "Icon_Info", clicked);
}
