using SkiaSharp;
using Velmorra.Engine.Graphics;

namespace Velmorra.Events;

/// <summary>The pictures and colours of a ranking's row. Each picture is drawn in one piece, since a list moves many of them.</summary>
sealed class RankRowLook
{
    /// <summary>The space around the frame for its shadow.</summary>
    public const float Around = 22;

    public static readonly RankRowLook Others = new("RankRow", (0xc9a27c, 0xffffff, 0xfff1dc), (0xd8b48a, 0xf3e0c2, 0xfbeed6), 0x7e4127, 0xbb6540);
    public static readonly RankRowLook Own = new("RankRowBlue", (0x3a8fc4, 0xf2fcff, 0xa8e2fa), (0x5aa8d0, 0xc4eafa, 0xe4f7ff), 0x286c8b, 0x2e89a5);

    readonly Painting frame, wideFrame, badge;

    RankRowLook(string name, (uint Edge, uint Top, uint Bottom) frame, (uint Edge, uint Top, uint Bottom) badge, uint number, uint team)
    {
        var sheet = new PanelPainter(Color.Hex(frame.Edge), Color.Hex(frame.Top), Color.Hex(frame.Bottom), Color.White, 24);
        this.frame = new(name, sheet, RankRow.Breadth, RankRow.Tallness, Around);
        wideFrame = new(name + "Wide", sheet, RankRow.PageBreadth, RankRow.Tallness, Around);
        this.badge = new(name + "Badge", new GroovePainter(Color.Hex(badge.Edge), Color.Hex(badge.Top), Color.Hex(badge.Bottom), 18), 140, 46, 0);
        Rank = Look.Headline with { Size = 36, Fill = Color.Hex(number), Wrap = false };
        OnBadge = Rank with { Size = 24 };
        Team = Look.Small with { Align = TextAlign.Left, Fill = Color.Hex(team), Wrap = false };
    }

    public Sprite Frame(float breadth) => (breadth == RankRow.PageBreadth ? wideFrame : frame).Sprite;

    /// <summary>The picture behind a level or a score.</summary>
    public Sprite Badge => badge.Sprite;
    public TextStyle Rank { get; }
    public TextStyle OnBadge { get; }
    public TextStyle Team { get; }

    /// <summary>A picture that is drawn on first use, then cached.</summary>
    sealed class Painting(string name, ISkinPainter painter, float width, float height, float around)
    {
        public Sprite Sprite => Sprites.Paint(name, new(width + 2 * around, height + 2 * around), Paint);

        void Paint(SKCanvas canvas) => painter.Paint(canvas, SKRect.Create(around, around, width, height), pressed: false);
    }
}
