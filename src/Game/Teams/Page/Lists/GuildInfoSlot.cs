/*
 * Builds and fills one row of the member list. Template creates the parts once per row through
 * Build, and Refresh then writes the member in data into them, with ShowRank and CheckMy choosing
 * the medal and the colours. The row depends on its list: it reads the team from there to tell
 * whether it is the player's own, and a click goes back to the list to open the shared bubble.
 */
using System.Globalization;
using Community.Guild.Data;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.Guild.Net;
using Velmorra.Level;
using Velmorra.UI;

namespace Velmorra.Teams;

/// <summary>
/// A row for a member: place, name, level, role and tiaras of the league. In the player's own team, also how many lives they have sent.
/// </summary>
sealed class GuildInfoSlot : DynamicContent<GuildInfoMemberListData>
{
    /// <summary>The height of a row, with the gap to the next one.</summary>
    public const float RowHeight = Tallness + 8;

    /// <summary>
    /// HelpsX and BesideHelps are offsets of the badges. The second leaves room for the lives
    /// badge.
    /// </summary>
    const float Tallness = 100, Left = 92, Right = 210, HelpsX = -62, BesideHelps = -160;
    const int Medals = 3;

    public static readonly Template Template = new(nameof(GuildInfoSlot), static () => new GuildInfoSlot().Build());

    static readonly Color role = Color.Hex(0xbb6540), ownRole = Color.Hex(0x2e89a5), count = Color.Hex(0x644218), ownCount = Color.Hex(0x18553f);

    readonly Button btnRow = new(null, 0, Tallness) { Anchors = Anchors.Fill };
    /// <summary>
    /// Covers the whole button, so it lets touches through to btnRow.
    /// </summary>
    readonly Panel bgColor = new(TeamLook.Row, 0, 0) { Anchors = Anchors.Fill, CatchesTouches = false };
    readonly Image imgRank = new() { Size = new(68), KeepsAspect = true, Anchors = Anchors.Left, X = 50, Y = 1 };
    readonly Label txtRank = new(TeamLook.Number) { Anchors = Anchors.Left, X = 50, Y = 1, Width = 64, Height = 50 };
    readonly Label txtName = new(TeamLook.Name) { Anchors = Anchors.TopEdge, Margins = new(Left, -54, Right, 16) };
    readonly Label txtLevel = new(TeamLook.Small) { Anchors = Anchors.BottomLeft, Pivot = new(0, 0.5f), X = Left, Y = 32, Width = 110, Height = 32 };
    readonly Label txtLeader = new(TeamLook.Small) { Anchors = Anchors.BottomLeft, Pivot = new(0, 0.5f), X = Left + 116, Y = 32, Width = 160, Height = 32 };
    readonly MemberBadge objLeagueBadge = new("Icon_Tiara"), goHelp = new("Icon_Life") { X = HelpsX };

    /// <summary>
    /// The cast means that these rows work only inside a GuildInfoDynamicContentPanel.
    /// </summary>
    GuildInfoDynamicContentPanel List => (GuildInfoDynamicContentPanel)parent!;
    bool IsMine => data!.uid == PlayerDataManager.UserID;
    bool IsMyGuild => List.Team.guild_id == PlayerDataManager.guild_id;

    Rect Build()
    {
        btnRow.Clicked = OnClickBubble;
        btnRow.Children.Add([bgColor, imgRank, txtRank, txtName, txtLevel, txtLeader, objLeagueBadge, goHelp]);
        return new(TeamRow.Breadth, Tallness) { Components = { this }, Children = { btnRow } };
    }

    public override void Refresh()
    {
        var member = data!;
        txtName.Text = member.nickname;
        txtLevel.ShowReached(member.gid);
        // The index starts at 0, so the first row has rank 1. The list's order therefore decides
        // the ranks.
        ShowRank(index + 1);
        txtLeader.Term = TeamLook.RoleTerm((GuildMemberType)member.user_level);
        goHelp.Active = IsMyGuild;
        goHelp.Show(member.assist_count);
        // Tiaras are shown only while their league runs, and only for members who have reached the league.
        objLeagueBadge.Active = member.tiara > 0 && SpecDataManager.Instance.IsCheckVersionSpecMaxLevel(member.gid + 1) && MNTimer.GetVersionLeagueTimer() > 0;
        objLeagueBadge.Show(member.tiara);
        // In another team the lives badge is hidden, so the tiaras take its place at -62. In the
        // player's own team they move to -160.
        objLeagueBadge.AnchoredPosition = new(IsMyGuild ? BesideHelps : HelpsX, 0);
        CheckMy(IsMine);
        // Decides whether the row can be clicked, and so whether the bubble can open: only in the
        // player's own team, and only for members on whom MemberRights lets the player act.
        btnRow.Interactable = IsMyGuild && MemberRights.CanAct(member);
    }

    void ShowRank(int rank)
    {
        // Ranks 1 to 3 show a medal and hide the number. Rank 4 is the first shown as text.
        imgRank.Active = rank <= Medals;
        txtRank.Active = rank > Medals;
        if (rank <= Medals) imgRank.Show(MNRes.GetMedalSprite(rank));
        else txtRank.Text = rank.ToString(CultureInfo.InvariantCulture);
    }

    void CheckMy(bool isMine)
    {
        bgColor.Skin = isMine ? TeamLook.OwnRow : TeamLook.Row;
        // For the player's own row the pass comes from the local record, for others from the
        // member data, where 1 means that they have it.
        txtName.Style = (isMine ? PlayerDataManager.IsSeasonPass : data!.is_season_pass == 1) ? TeamLook.PassName : TeamLook.Name;
        txtLeader.Style = TeamLook.Small with { Weight = FontWeight.ExtraBold, Fill = isMine ? ownRole : role };
        // Both badges are coloured even if hidden, so their colours don't depend on which of them
        // Refresh has activated.
        foreach (var badge in (MemberBadge[])[objLeagueBadge, goHelp]) badge.Colour(isMine ? TeamLook.OwnBadge : TeamLook.Badge, isMine ? ownCount : count);
    }

    void OnClickBubble() => List.CreateBubble(this, data!);
}
