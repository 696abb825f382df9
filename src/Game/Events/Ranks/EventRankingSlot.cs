using System.Globalization;
using Velmorra.Data;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.UI;

namespace Velmorra.Events;

/// <summary>Somebody in the player's group: rank, team, name, score, and what the rank pays.</summary>
abstract class EventRankingSlot : DynamicContent<RankInfo>
{
    public const float Breadth = 618, Tallness = 98;

    const float NameX = -40, NameBreadth = 232;

    static readonly TextStyle number = Look.Headline with { Size = 36, Wrap = false };
    static readonly TextStyle small = Look.Small with { Align = TextAlign.Left, Wrap = false };

    /// <summary>Names: plain, and of those who have the pass.</summary>
    static readonly TextStyle[] fontMaterial =
    [
        Look.Headline with { Size = 28, Align = TextAlign.Left, Wrap = false },
        Look.PurpleRibbon.Text with { Size = 28, StrokeWidth = 5, Align = TextAlign.Left, Fill = Color.Hex(0xfff8b0), FillBottom = Color.Hex(0xffc93a), Wrap = false },
    ];

    /// <summary>Of others, and the player's own.</summary>
    static readonly TextStyle[]
        styleTxtRank = [number, number with { Fill = Color.Hex(0x9c3a08) }],
        styleTxtScore = [number with { Size = 28 }, number with { Size = 28, Fill = Color.Hex(0x8a4312) }],
        styleTxtTeam = [small, small with { Fill = Color.Hex(0xa85a10) }];

    readonly RankLook look;
    readonly Panel imgFrame = new(RankLook.Row, Breadth, Tallness) { CatchesTouches = false };
    readonly Image imgRank = new() { Size = new(72), KeepsAspect = true, X = -260, Y = 1 };
    readonly Label txtRank = new(styleTxtRank[0]) { X = -260, Y = 1, Width = 76, Height = 60 };
    readonly Image logo = new() { Size = new(62), KeepsAspect = true, X = -190, Y = 1 };
    readonly Label txtUserName = new(fontMaterial[0]) { X = NameX, Width = NameBreadth, Height = 44 };
    readonly Label txtGuildName = new(styleTxtTeam[0]) { X = NameX, Y = -21, Width = NameBreadth, Height = 30 };
    readonly Panel scoreFrame = new(RankLook.Score, 124, 46) { X = 156, Y = 1, CatchesTouches = false };
    readonly Label txtScore = new(styleTxtScore[0]) { X = 18, Y = 1, Width = 76, Height = 40 };
    readonly RankingRewardItem objReward = new(84) { X = 260, Y = 2 };

    protected EventRankingSlot(RankLook look)
    {
        this.look = look;
        scoreFrame.Children.Add(new Image(look.Goods, 54, 54) { X = -52, Y = 1 });
        scoreFrame.Children.Add(txtScore);
    }

    public bool isMine { get; private set; }

    public Rect Build() => new(Breadth, Tallness)
    {
        Components = { this },
        Children = { imgFrame, imgRank, txtRank, logo, txtUserName, txtGuildName, scoreFrame, objReward },
    };

    /// <summary>Outside of the list.</summary>
    public void Init(RankInfo info, bool isMine)
    {
        data = info;
        this.isMine = isMine;
        Refresh(false);
    }

    public override void Refresh(bool isBool)
    {
        if (data is not { } row) return;
        isMine = row.uid == PlayerDataManager.UserID;
        int own = isMine ? 1 : 0;
        (imgFrame.Skin, scoreFrame.Skin) = isMine ? (RankLook.OwnRow, RankLook.OwnScore) : (RankLook.Row, RankLook.Score);
        ShowRank(row.rank, own);
        ShowName(row, own);
        txtScore.Text = row.score.ToString("N0", CultureInfo.CurrentCulture);
        txtScore.Style = styleTxtScore[own];
        objReward.Initialize(SpecDataManager.Instance.GetRankingEventReward(look.Event, row.rank));
    }

    void ShowRank(int rank, int own)
    {
        imgRank.Active = rank is >= 1 and <= 3;
        txtRank.Active = !imgRank.Active;
        if (imgRank.Active) imgRank.Show(MNRes.GetMedalSprite(rank));
        txtRank.Text = rank.ToString(CultureInfo.InvariantCulture);
        txtRank.Style = styleTxtRank[own];
    }

    /// <summary>The device knows sooner than the server what the player has bought.</summary>
    void ShowName(RankInfo row, int own)
    {
        bool hasPass = isMine ? PlayerDataManager.IsSeasonPass : row.is_season_pass, hasTeam = row.guild_id != 0;
        txtUserName.Text = row.nickname ?? "";
        txtUserName.Style = fontMaterial[hasPass ? 1 : 0];
        txtUserName.Y = hasTeam ? 15 : 1;
        txtGuildName.Active = hasTeam;
        txtGuildName.Text = row.guild_name ?? "";
        txtGuildName.Style = styleTxtTeam[own];
        logo.Show(MNRes.GetLogoSprite(hasTeam ? row.guild_logo - 1 : -1));
    }
}
