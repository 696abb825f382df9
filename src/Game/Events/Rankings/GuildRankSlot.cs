using System.Globalization;
using Modules;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.Lobby;
using Velmorra.UI;

namespace Velmorra.Events;

/// <summary>A team's row in the ranking of all teams: how many members it has, and how many levels they have won together.</summary>
public sealed class GuildRankSlot : DynamicContent<int>
{
    public static readonly Template Template = new(nameof(GuildRankSlot), static () => new GuildRankSlot().Build());

    readonly RankRow row = new(nameBreadth: 222, RankRow.PageBreadth);
    readonly Image imgBadge = new(RankRowLook.Others.Badge) { Size = new(126, 44), X = 257, Y = 1 };
    readonly Label txtLevel = new(RankRowLook.Others.OnBadge) { X = 16, Y = 1, Width = 80, Height = 36 };
    readonly Label txtMember = new(RankRowLook.Others.OnBadge) { X = 144, Y = 1, Width = 66, Height = 34 };

    RankInfo? info;

    /// <summary>Whether this is the separate row for the player's own team, outside the list.</summary>
    public bool isShowSlot { get; init; }

    public Rect Build()
    {
        imgBadge.Children.Add(new Image("Icon_Trophy", 46, 46) { X = -46, Y = 2 });
        imgBadge.Children.Add(txtLevel);
        row.Children.Add([imgBadge, new Image("Tab_Team", 40, 40) { X = 90, Y = 2 }, txtMember]);
        row.Components.Add(this);
        row.Clicked = OnClickBubble;
        return row;
    }

    public override void Refresh()
    {
        if (!isShowSlot) Show(Rows?.ElementAtOrDefault(data));
    }

    static List<RankInfo>? Rows => PlayerDataManager.guildRank?.globalRankingInfo?.ranking_list;

    public void Init(int rank) => Show(Rows?.Find(row => row.rank == rank));

    void Show(RankInfo? team)
    {
        info = team;
        if (info == null) return;
        bool isMy = info.rank == PlayerDataManager.myGuildRank;
        var shown = isMy ? HomeNeeds.Team.Own ?? info : info;
        row.Show(info.rank, shown.guild_name, hasPass: false, shown.guild_logo, team: null, isMy);
        GameUtils.GetThousandCommaText(txtLevel, shown.score);
        txtMember.Text = TeamSize.CountOf(shown.user_count);
        txtLevel.Style = txtMember.Style = row.Colors.OnBadge;
        imgBadge.Sprite = row.Colors.Badge;
    }

    public void OnClickBubble()
    {
        if (info != null) HomeNeeds.Team.ShowBubble(RT, info.guild_id);
    }

    // Nothing in the game calls these yet.
    public void ChangeRankTextColor(string colorHex) => row.ChangeRankTextColor(colorHex);

    /// <summary>Sets the colour of the number of members.</summary>
    public void ChangeTextColor(string colorHex) => txtMember.ChangeColor(colorHex);

    public void ChangeImg(Sprite badge) => imgBadge.Sprite = badge;
}
