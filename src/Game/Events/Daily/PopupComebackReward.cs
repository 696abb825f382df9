using System.Numerics;
using Velmorra.Engine;
using Velmorra.Engine.UI;
using Velmorra.UI;

namespace Velmorra.Events;

/// <summary>The present for a player who has been away for a long time.</summary>
public sealed class PopupComebackReward : PopupItemReward
{
    public static new readonly Template Template = new(nameof(PopupComebackReward), static () =>
    {
        var popup = new PopupComebackReward();
        popup.textTitle.Y = 506;
        var room = Build(popup);
        room.Children.Add(new Image("Daily_Comeback") { Y = 232 });
        return room;
    });

    protected override Vector2 InList => new(0, -74);
    protected override float LargestScale => 1.35f;
}
