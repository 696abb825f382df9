using System.Globalization;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using Velmorra.UI;

namespace Velmorra.Events;

/// <summary>The part that all rankings' rows share: rank, crest, name and team. Each ranking adds its own figures on the right.</summary>
sealed class RankRow : Button
{
    /// <summary>How wide a row is in popups, and on the lobby's pages.</summary>
    public const float Breadth = 618, PageBreadth = 660;

    public const float Tallness = 98;

    static readonly TextStyle plain = Look.Headline with { Size = 28, Align = TextAlign.Left, Wrap = false };

    /// <summary>The style of the names of players who have the pass.</summary>
    static readonly TextStyle golden = Look.PurpleRibbon.Text with
    {
        Size = 28,
        StrokeWidth = 5,
        Align = TextAlign.Left,
        Fill = Color.Hex(0xfff8b0),
        FillBottom = Color.Hex(0xffc93a),
    };

    readonly Image frame;
    readonly Image medal = new() { Size = new(72), KeepsAspect = true, Y = 1 };
    readonly Label rankText = new(RankRowLook.Others.Rank) { Y = 1, Width = 66, Height = 60 };
    readonly Image crest = new() { Size = new(62), KeepsAspect = true, Y = 1 };
    readonly Label nameText, teamText;

    /// <param name="nameBreadth">The width that the figures on the right leave for the name.</param>
    public RankRow(float nameBreadth, float breadth = Breadth) : base(null, breadth, Tallness)
    {
        float left = -breadth / 2;
        frame = new(RankRowLook.Others.Frame(breadth));
        medal.X = rankText.X = left + 49;
        crest.X = left + 119;
        nameText = new(plain) { X = left + 153 + nameBreadth / 2, Width = nameBreadth, Height = 72 };
        teamText = new(RankRowLook.Others.Team) { X = nameText.X, Y = -21, Width = nameBreadth, Height = 30 };
        Children.Add([frame, medal, rankText, crest, nameText, teamText]);
    }

    /// <summary>Draws all crests and medals in advance.</summary>
    public static void Prefetch()
    {
        for (int logo = -1; logo < MNRes.LogoCount; logo++) Sprites.Get(MNRes.GetLogoSprite(logo));
        for (int rank = 1; rank <= 3; rank++) Sprites.Get(MNRes.GetMedalSprite(rank));
        _ = (RankRowLook.Own.Frame(Breadth), RankRowLook.Own.Frame(PageBreadth), RankRowLook.Own.Badge);
    }

    /// <summary>The background of the player's own row at the foot of a list. The list fades out above it.</summary>
    /// <param name="foot">The height of that row above the list's lower end.</param>
    /// <param name="bottom">The height above the list's lower end at which the background begins.</param>
    public static Image PinnedEdge(float foot, float bottom) =>
        new("List_Edge", 0, 0) { Anchors = Anchors.BottomEdge, Margins = new(-8, bottom, -8, -foot - Tallness - 40), CatchesTouches = false };

    public RankRowLook Colors { get; private set; } = null!;

    /// <summary>Sets the colour of the rank, until the row shows somebody else.</summary>
    public void ChangeRankTextColor(string colorHex) => rankText.ChangeColor(colorHex);

    /// <summary>Sets the colour of the team's name, until the row shows somebody else.</summary>
    public void ChangeGuildTextColor(string colorHex) => teamText.ChangeColor(colorHex);

    /// <param name="logo">The crest's number; 0 for none.</param>
    public void Show(int rank, string? name, bool hasPass, int logo, string? team, bool isMine)
    {
        Colors = isMine ? RankRowLook.Own : RankRowLook.Others;
        frame.Sprite = Colors.Frame(Width);
        medal.Active = rank is >= 1 and <= 3;
        rankText.Active = !medal.Active;
        if (medal.Active) medal.Show(MNRes.GetMedalSprite(rank));
        rankText.Text = rank.ToString(CultureInfo.InvariantCulture);
        rankText.Style = Colors.Rank;
        nameText.Text = LongName.Fold(name ?? "");
        nameText.Y = string.IsNullOrEmpty(team) ? 1 : 15;
        nameText.Style = hasPass ? golden : plain;
        teamText.Text = team ?? "";
        teamText.Style = Colors.Team;
        crest.Show(MNRes.GetLogoSprite(logo - 1));
    }
}
