using Community.Guild.Data;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.Guild.Net;

namespace Velmorra.Teams;

/// <summary>The bubble beside a member, with buttons for what a leader can do with them.</summary>
sealed class TeamMemberSpeechBubble : Panel
{
    readonly RowBubble place;

    /// <summary>The buttons that only the leader sees. They promote a plain member to co-leader, or demote a co-leader.</summary>
    readonly Button[] pnLeader;
    GuildInfoMemberListData infoData = new();
    int guild_id;

    public TeamMemberSpeechBubble() : base(Look.Cream, 560, 124)
    {
        Active = false;
        var arrow = new Image("Bubble_Arrow", 40, 26);
        pnLeader =
        [
            new(Look.Green) { Label = { Term = "Team_Bubble_CoLeader" }, Clicked = OnClickMakeCoLeader },
            new(Look.Orange) { Label = { Term = "Team_Bubble_Member" }, Clicked = OnClickFireCoLeader },
        ];
        Components.Add(place = new(arrow));
        Children.Add(arrow);
        Children.Add(new Rect
        {
            Anchors = Anchors.Fill, Margins = new(24, 18), Components = { new ButtonRow() },
            Children = { pnLeader, new Button(Look.Red) { Label = { Term = "Team_Bubble_Remove" }, Clicked = OnClickKickOut } },
        });
    }

    public void Init(int guild_id, GuildInfoMemberListData infoData, Rect row)
    {
        (this.guild_id, this.infoData) = (guild_id, infoData);
        bool isCoLeader = infoData.user_level == (int)GuildMemberType.SubLeader;
        pnLeader[0].Active = MemberRights.IsLeader && !isCoLeader;
        pnLeader[1].Active = MemberRights.IsLeader && isCoLeader;
        Width = MemberRights.IsLeader ? 560 : 320;
        place.Show(row);
    }

    void OnClickMakeCoLeader() => Ask("Team_Appoint_CoLeader", "Team_Appoint_CoLeader_Desc", MNTeam.Instance.ReqSubLeader);
    void OnClickFireCoLeader() => Ask("Team_Demote_CoLeader", "Team_Appoint_CoLeader_Fire_Desc", MNTeam.Instance.ReqSubLeaderCancle);
    void OnClickKickOut() => Ask("Team_Title_Kick_Out", "Team_Kick_Out_Desc_Open", MNTeam.Instance.OnClickBanGuildUser, isKickOut: true);

    /// <summary>
    /// Asks the leader to confirm. Remembers the member, because the bubble may show another member when the leader answers.
    /// </summary>
    void Ask(string title, string desc, Action<int, int> confirmed, bool isKickOut = false)
    {
        var (team, member) = (guild_id, infoData);
        place.Hide();
        ((PopupTeamKickOut)PopupManager.Instance.Open(E_Popup.PopupTeamKickOut))
            .Init(() => confirmed(team, member.uid), title, desc, member.nickname, isKickOut);
    }
}
