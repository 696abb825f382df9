using Velmorra.Engine.Graphics;

namespace Velmorra.Events;

/// <summary>The frame of a ranking's row, and the colours of what stands on it.</summary>
/// <param name="Badge">Under a level or a score.</param>
sealed record RankRowLook(Skin Frame, Skin Badge, Color Number, Color Team)
{
    public static readonly RankRowLook Others = new(FrameOf("RankRow", 0xc9a27c, 0xffffff, 0xfff1dc), BadgeOf("RankBadge", 0xd8b48a, 0xf3e0c2, 0xfbeed6), Color.Hex(0x7e4127), Color.Hex(0xbb6540));
    public static readonly RankRowLook Own = new(FrameOf("RankRowBlue", 0x3a8fc4, 0xf2fcff, 0xa8e2fa), BadgeOf("RankBadgeBlue", 0x5aa8d0, 0xc4eafa, 0xe4f7ff), Color.Hex(0x286c8b), Color.Hex(0x2e89a5));

    public static readonly RankRowLook OwnInContest =
        new(FrameOf("RankRowGold", 0xd8860c, 0xfffbd0, 0xffd24a), BadgeOf("RankBadgeGold", 0xc97a0a, 0xffe88a, 0xfff3b8), Color.Hex(0x9c3a08), Color.Hex(0xa85a10));

    static Skin FrameOf(string name, uint edge, uint top, uint bottom) =>
        new(name, new PanelPainter(Color.Hex(edge), Color.Hex(top), Color.Hex(bottom), Color.White, 24), 70, 30);

    static Skin BadgeOf(string name, uint edge, uint top, uint bottom) => new(name, new GroovePainter(Color.Hex(edge), Color.Hex(top), Color.Hex(bottom), 18), 40, 19);
}
