using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;

namespace Velmorra.Framework;

/// <summary>The name of the game on a badge, for all screens that show it.</summary>
public sealed class GameLogo : Rect
{
    /// <summary>The picture behind the name. It may be ready later than the letters, which are shown without waiting for it.</summary>
    public readonly Image Badge = new("Title_Backdrop") { CatchesTouches = false };

    public GameLogo()
    {
        Children.Add(Badge);
        Children.Add(new Label(Look.Logo with { Size = 94 }, "Velmorra") { Y = -26 });
    }
}
