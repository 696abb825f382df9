using System.Numerics;
using Velmorra.Engine.UI;

namespace Velmorra.Engine.Animation;

/// <summary>Tweens of properties that only controls have.</summary>
public static class ControlTweens
{
    /// <summary>Moves a control to a position relative to its anchors.</summary>
    public static Tween MoveAnchoredTo(this Rect rect, Vector2 place, float seconds) =>
        new ChannelTween(rect, Channel.AnchoredX, 2, new(place, 0, 0), seconds);

    public static Tween MoveAnchoredXTo(this Rect rect, float x, float seconds) => new ChannelTween(rect, Channel.AnchoredX, 1, new(x), seconds);
    public static Tween MoveAnchoredYTo(this Rect rect, float y, float seconds) => new ChannelTween(rect, Channel.AnchoredY, 1, new(y), seconds);

    public static Tween SizeTo(this Rect rect, Vector2 size, float seconds) => new ChannelTween(rect, Channel.Width, 2, new(size, 0, 0), seconds);

    /// <summary>Scrolls to a position: 1 is the top, 0 the bottom.</summary>
    public static Tween ScrollTo(this ScrollView view, float verticalPosition, float seconds) =>
        new ValueTween(() => view.VerticalPosition, verticalPosition, seconds, at => view.VerticalPosition = (float)at, drives: true).On(view);
}
