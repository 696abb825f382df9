using Velmorra.Engine;
using Velmorra.Engine.UI;

namespace Velmorra.Shop;

/// <summary>
/// Tells that a month of the pass is over. Gifts that the player hadn't taken are paid out already, and shown afterwards.
/// </summary>
public sealed class PopupVIPPassEnd() : PassMonthPopup("smile_idle")
{
    public static readonly Template Template = new(nameof(PopupVIPPassEnd), static () => Build(new PopupVIPPassEnd(), "End", 524,
        new Image("Box2", 130, 130) { X = -112, Y = 74 },
        new Image("Pass_Safe", 182, 170) { X = 96, Y = 82 }));
}
