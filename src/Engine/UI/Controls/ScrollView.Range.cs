using System.Numerics;

namespace Velmorra.Engine.UI;

/// <summary>The range in which the content can be scrolled, and its current position there.</summary>
public partial class ScrollView
{
    /// <summary>1 at the top, 0 at the bottom. Content that fits reads 1.</summary>
    public float VerticalPosition
    {
        get => Hidden.Y <= 0 ? 1 : Math.Clamp(1 - (ContentHigh.Y - ViewHigh.Y) / Hidden.Y, 0, 1);
        set => Place += new Vector2(0, ViewHigh.Y - ContentHigh.Y + (1 - value) * Math.Max(0, Hidden.Y));
    }

    /// <summary>0 at the left, 1 at the right. Content that fits reads 0.</summary>
    public float HorizontalPosition
    {
        get => Hidden.X <= 0 ? 0 : Math.Clamp((Viewport.Corner.X - ContentLow.X) / Hidden.X, 0, 1);
        set => Place += new Vector2(Viewport.Corner.X - ContentLow.X - value * Math.Max(0, Hidden.X), 0);
    }

    /// <summary>The share of the content that shows, for the length of a scroll bar's handle.</summary>
    public Vector2 ShownShare => Vector2.Min(Vector2.One, Viewport.Size / Vector2.Max(Content.Size * Content.Scale, Vector2.One));

    Vector2 Place
    {
        get => new(Content.X, Content.Y);
        set => Content.Position = new(Horizontal ? value.X : Content.X, Vertical ? value.Y : Content.Y, Content.Z);
    }

    Vector2 ContentLow => Place + Content.Corner * Content.Scale;
    Vector2 ContentHigh => ContentLow + Content.Size * Content.Scale;
    Vector2 ViewHigh => Viewport.Corner + Viewport.Size;
    Vector2 Hidden => Content.Size * Content.Scale - Viewport.Size;

    /// <summary>How far the content has to move to be back within its range; zero while it is.</summary>
    Vector2 Excess()
    {
        var (low, high, hidden) = (ContentLow, ContentHigh, Hidden);
        float x = hidden.X <= 0 ? Viewport.Corner.X - low.X : Outside(Viewport.Corner.X - low.X, ViewHigh.X - high.X);
        float y = hidden.Y <= 0 ? ViewHigh.Y - high.Y : Outside(Viewport.Corner.Y - low.Y, ViewHigh.Y - high.Y);
        return new(Horizontal ? x : 0, Vertical ? y : 0);
    }

    static float Outside(float toLow, float toHigh) => toLow < 0 ? toLow : Math.Max(0, toHigh);
}
