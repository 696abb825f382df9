using Community.Guild.Data;
using Velmorra.Engine.Graphics;

namespace Velmorra.Teams;

/// <summary>What teams and members look like, wherever they are listed.</summary>
static class TeamLook
{
    /// <summary>The backgrounds of a normal row and of the player's own row.</summary>
    public static readonly Skin Row = Sheet("TeamRow", 0xc9a27c, 0xffffff, 0xfff1dc), OwnRow = Sheet("TeamRowOwn", 0x3f8fc4, 0xf0fbff, 0xbfe6ff);

    /// <summary>The backgrounds of the numbers in a normal row and in the player's own row.</summary>
    public static readonly Skin Badge = Groove("TeamBadge", 0xd8b48a, 0xf3e0c2, 0xfbeed6), OwnBadge = Groove("TeamBadgeOwn", 0x5aa6d6, 0xa9dcf8, 0xdcf3ff);

    /// <summary>A dot whose colour shows how active a team is.</summary>
    public static readonly Skin Mood = new("TeamMood", new GroovePainter(Color.Hex(0x8c8c8c), Color.White, Color.White, 9), 18, 9);

    public static readonly TextStyle Name = Look.Headline with { Size = 28, Align = TextAlign.Left, Wrap = false };

    /// <summary>The text style for the names of members who have the pass.</summary>
    public static readonly TextStyle PassName = Look.PurpleRibbon.Text with
    {
        Size = 29,
        Align = TextAlign.Left,
        Fill = Color.Hex(0xfff8b0),
        FillBottom = Color.Hex(0xffc93a),
        Wrap = false,
    };

    public static readonly TextStyle Small = Look.Small with { Size = 22, Align = TextAlign.Left, Wrap = false };
    public static readonly TextStyle Number = Look.Headline with { Size = 26, Wrap = false };

    /// <summary>The term for the name of a member's role; empty for plain members.</summary>
    public static string RoleTerm(GuildMemberType role) => role switch
    {
        GuildMemberType.Leader => "Team_Leader",
        GuildMemberType.SubLeader => "Team_Co_Leader",
        _ => "",
    };

    public static Skin Sheet(string name, uint edge, uint top, uint bottom) =>
        new(name, new PanelPainter(Color.Hex(edge), Color.Hex(top), Color.Hex(bottom), Color.White, 24), 70, 30);

    static Skin Groove(string name, uint edge, uint top, uint bottom) =>
        new(name, new GroovePainter(Color.Hex(edge), Color.Hex(top), Color.Hex(bottom), 18), 40, 19);
}
