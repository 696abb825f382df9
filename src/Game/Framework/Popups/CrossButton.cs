using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;

namespace Velmorra.Framework;

/// <summary>
/// The cross that closes a popup, in its upper right corner. Popups that ask a question have no cross, since the player has to choose an
/// answer.
/// </summary>
public sealed class CrossButton : Button
{
    public CrossButton(Action clicked) : base(Look.Red, 78, 82)
    {
        (Name, Icon, Clicked) = ("Cross", "Icon_Close", clicked);
        (Anchors, X, Y) = (Anchors.TopRight, -32, -24);
    }
}
