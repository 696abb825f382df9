using System.Numerics;
using Velmorra.Engine;
using Velmorra.Engine.UI;

namespace Velmorra.UI;

/// <summary>Keeps a bar at the top or the bottom of the screen clear of notches and rounded corners.</summary>
public sealed class SafeAreaMargin(Edge edge) : Component
{
    Rect bar = null!;
    Rect? screen;
    Vector2 originSizeDelta, originAnchoredPosition;

    /// <summary>Whether the bar grows instead of moving, so that it still reaches the edge of the screen.</summary>
    public bool IsExtend { get; init; }

    protected override void OnWake()
    {
        bar = (Rect)Object;
        (originSizeDelta, originAnchoredPosition) = (bar.Size, bar.AnchoredPosition);
        for (var at = bar.GetUp<Canvas>(); at != null; at = at.Parent?.GetUp<Canvas>()) screen = (Rect)at.Object;
        if (screen == null) return;
        screen.SizeChanged += AdjustSafeArea;
        AdjustSafeArea();
    }

    protected override void OnDestroy()
    {
        if (screen != null) screen.SizeChanged -= AdjustSafeArea;
    }

    void AdjustSafeArea()
    {
        var covered = SafeArea.Covered;
        float margin = screen!.Height * (edge == Edge.Top ? -covered.Top : covered.Bottom);
        if (IsExtend) bar.Height = originSizeDelta.Y + Math.Abs(margin);
        float share = !IsExtend ? 1 : edge == Edge.Top ? 1 - bar.Pivot.Y : bar.Pivot.Y;
        bar.AnchoredPosition = new(bar.AnchoredPosition.X, originAnchoredPosition.Y + margin * share);
    }
}
