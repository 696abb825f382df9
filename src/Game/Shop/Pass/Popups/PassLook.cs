using Velmorra.Engine.Graphics;

namespace Velmorra.Shop;

/// <summary>The colours of the monthly pass: pale blue for everybody's gifts, violet and gold for those of its owners.</summary>
static class PassLook
{
    static readonly PanelPainter free = new(Color.Hex(0x5f9fd8), Color.Hex(0xffffff), Color.Hex(0xdcefff), Color.White, 24);
    static readonly PanelPainter vip = new(Color.Hex(0x7a3cc0), Color.Hex(0xfffaff), Color.Hex(0xe6ccff), Color.White, 24);

    public static readonly Skin FreeGift = new("PassFree", free, 70, 30);
    public static readonly Skin VipGift = new("PassVip", new FramePainter(Color.Hex(0x8a4a06), Color.Hex(0xfff2a0), Color.Hex(0xf0a420), vip, 30, 8), 90, 40);

    /// <summary>The backgrounds of the two columns of gifts.</summary>
    public static readonly Skin FreeColumn = new("PassFreeColumn", new GroovePainter(Color.Hex(0x8cc0ea), Color.Hex(0xcfe8fb), Color.Hex(0xb4d8f5), 28), 70, 30);
    public static readonly Skin VipColumn = new("PassVipColumn", new GroovePainter(Color.Hex(0x5a1f9c), Color.Hex(0xa566ee), Color.Hex(0x7434c8), 28), 70, 30);

    /// <summary>The colours of the columns at their upper ends, below their names.</summary>
    public static readonly Color FreeHead = Color.Hex(0xc4e1f9), VipHead = Color.Hex(0x9152de);

    /// <summary>The path from one badge to the next.</summary>
    public static readonly Skin Path = new("PassPath", new GroovePainter(Color.Hex(0xa87440), Color.Hex(0xe9cfa4), Color.Hex(0xf6e2bf), 9), 24, 10);
    public static readonly Skin PathDone = new("PassPathDone", new GroovePainter(Color.Hex(0x1c6b24), Color.Hex(0xb6f47a), Color.Hex(0x4cc04a), 9), 24, 10);

    /// <summary>The background of the level that the player reaches next.</summary>
    public static readonly Skin NextRow = new("PassNextRow", new GroovePainter(Color.Hex(0xf0a420), Color.Hex(0xfffbd0), Color.Hex(0xffe06a), 34), 80, 36);
}
