using System.Globalization;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;

namespace Velmorra.UI;

/// <summary>Keeps a panel that fills the screen clear of notches and rounded corners.</summary>
public sealed class SafeArea : Component
{
    const string SPEC_OPTION_SAFE_AREA_MARGIN_RATIO_KEY = "SAFE_AREA_MARGIN_RATIO";

    static readonly Margins usual = new(Left: 1, Bottom: 0.5f, Right: 1, Top: 0.5f);

    /// <summary>Whether the panel keeps clear of what covers the screen at its top. The other edges have their own switches.</summary>
    public bool isControlTop { get; init; } = true;
    public bool isControlBottom { get; init; } = true;
    public bool isControlLeft { get; init; } = true;
    public bool isControlRight { get; init; } = true;

    Rect rect = null!;
    ClipRect processed;

    /// <summary>
    /// Where a notch or a rounded corner covers an edge of the screen, panels keep clear of this share of the covered part. Less than all
    /// is enough, since a notch is only deep in its middle.
    /// </summary>
    public static Margins MarginRatio
    {
        get
        {
            var parts = SpecDataManager.Instance.GetOptionData(SPEC_OPTION_SAFE_AREA_MARGIN_RATIO_KEY)?.Split('|');
            return parts is [var left, var right, var top, var bottom] ? new(Share(left), Share(bottom), Share(right), Share(top)) : usual;
        }
    }

    /// <summary>How far panels stay away from each edge, as shares of the width or height of the screen.</summary>
    public static Margins Covered
    {
        get
        {
            var (safe, ratio) = (Screen.SafeArea, MarginRatio);
            return new(
                safe.X / Screen.Width * ratio.Left, safe.Y / Screen.Height * ratio.Bottom,
                (1 - (safe.X + safe.Width) / Screen.Width) * ratio.Right, (1 - (safe.Y + safe.Height) / Screen.Height) * ratio.Top);
        }
    }

    protected override void OnWake()
    {
        rect = (Rect)Object;
        rect.SizeChanged += AdjustSafeArea;
        AdjustSafeArea();
    }

    protected override void OnDestroy() => rect.SizeChanged -= AdjustSafeArea;

    void AdjustSafeArea()
    {
        if (processed == Screen.SafeArea) return;
        processed = Screen.SafeArea;
        var (covered, low, high) = (Covered, rect.Anchors.Low, rect.Anchors.High);
        rect.Anchors = new(
            new(isControlLeft ? covered.Left : low.X, isControlBottom ? covered.Bottom : low.Y),
            new(isControlRight ? 1 - covered.Right : high.X, isControlTop ? 1 - covered.Top : high.Y));
    }

    static float Share(string text) => float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out float share) ? share : 0;
}
