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

    Rect rect = null!;
    ClipRect processed;

    /// <summary>How much of what is covered at each edge the screens keep clear of: not all of a notch is as deep as its middle.</summary>
    public static Margins MarginRatio
    {
        get
        {
            var parts = SpecDataManager.Instance.GetOptionData(SPEC_OPTION_SAFE_AREA_MARGIN_RATIO_KEY)?.Split('|');
            return parts is [var left, var right, var top, var bottom] ? new(Share(left), Share(bottom), Share(right), Share(top)) : usual;
        }
    }

    /// <summary>The shares of the screen to keep clear of.</summary>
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
        var covered = Covered;
        rect.Anchors = new(new(covered.Left, covered.Bottom), new(1 - covered.Right, 1 - covered.Top));
    }

    static float Share(string text) => float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out float share) ? share : 0;
}
