using System.Globalization;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;

namespace Velmorra.UI;

/// <summary>A bar that fills up, with numbers like "3/5" on it.</summary>
public sealed class ProgressBar : Panel
{
    const float Inset = 5;

    readonly Panel filling =
        new(Look.Filling, 0, 0) { Anchors = Anchors.LeftEdge, Pivot = new(0, 0.5f), Margins = new(Inset, Inset, 0, Inset), CatchesTouches = false };

    public ProgressBar(float width, float height) : base(Look.Groove, width, height)
    {
        Name = "Progress";
        CatchesTouches = false;
        Children.Add(filling);
        Children.Add(Counts);
    }

    /// <summary>How much of the bar's start is covered by a picture. The filling begins after this part.</summary>
    public float Hidden { get; init; }

    public Label Counts { get; } = new(Look.Count with { Size = 24 }) { Y = 1 };

    public void Show(int value, int maxValue)
    {
        Fill(value / (float)Math.Max(1, maxValue));
        Counts.Text = string.Create(CultureInfo.InvariantCulture, $"{value}/{maxValue}");
    }

    /// <summary>Fills the bar to this share, from 0 to 1, whatever its numbers say.</summary>
    public void Fill(float share)
    {
        filling.Active = share > 0;
        filling.Width = Math.Max(Height - 2 * Inset, Hidden + (Width - 2 * Inset - Hidden) * share);
    }
}
