using Community.Guild.Data;
using Velmorra.Data;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using Velmorra.Events;
using Velmorra.Framework;
using Velmorra.Guild.Net;

namespace Velmorra.Teams;

/// <summary>The player's own team with its members.</summary>
public sealed partial class MNTeam
{
    const float Header = TeamCard.Tallness + 40;

    readonly TeamCard card = new(Breadth - 44, buttons: 84);
    readonly ScrollView members = new(0, 0) { Anchors = Anchors.Fill, Margins = new(Side, Bottom, Side, Top + Header + 4), Behind = Look.Page };
    readonly Button btnEdit = new(Look.Blue, 68, 70) { Name = "Edit", Icon = "Icon_Pencil", Anchors = Anchors.TopRight, X = -34, Y = -34 };

    readonly Label txtAlone = new(Look.Body) { Term = "Team_Alone", Anchors = Anchors.Top, Y = -Top - Header - 190, Width = 520, Height = 80 };

    public GuildInfoDynamicContentPanel myGuilddynamicPanel { get; private set; } = null!;

    void FillMyTeam(Rect page)
    {
        myGuilddynamicPanel = new(members);
        btnEdit.Clicked = OnClickGuildEdit;
        card.Children.Add([
            btnEdit,
            new Button(Look.Red, 68, 70)
            {
                Name = "Leave", Icon = "Icon_Leave", Anchors = Anchors.TopRight, X = -34, Y = -108, Clicked = OnClickGuildLeave,
            },
        ]);
        page.Children.Add([
            new Panel(Look.Cream, Breadth, Header)
            {
                Anchors = Anchors.Top, Y = -Top - Header / 2, CatchesTouches = false, Children = { card },
            },
            members, txtAlone,
        ]);
    }

    /// <param name="isChatInit">Whether the chat also shows its cards again. The buttons on the cards depend on the player's role.</param>
    internal static void LoadMyTeam(bool isChatInit = false) =>
        GuildManager.Instance.MyTeamInfo(
            static () => Show(static page => page.SetJoinData()),
            onFail: FailIfLast(), isChatConnect: true, isChatInit: isChatInit);

    /// <summary>
    /// Shows the player's team after it was loaded. If the player isn't among its members, a leader has removed the player. Then shows the
    /// tabs for finding or founding a team instead.
    /// </summary>
    public void SetJoinData()
    {
        // The player may have left the team while it was being loaded.
        if (GuildManager.Instance.myGuildinfo is not { } team || team.guild_id != PlayerDataManager.guild_id || SetOffline()) return;
        if (!GuildManager.Instance.member_list.Exists(IsMe)) ReqLeaveGuild(team, LeaveSettingUI, isBan: true);
        else
        {
            hasFailed = goLoading.Active = pnInitGuild[1].Active = false;
            if (!pnInitGuild[0].Active) OnCilckChatBtnGuild(Talk);
            pnInitGuild[0].Active = true;
            GuildIdManager.Instance.SetId(team.guild_id);
            myGuildInit();
            TellAccepted(team);
            if (MNRanking.IsLive) MNRanking.Instance.RefeshData();
        }
    }

    static bool IsMe(GuildInfoMemberListData member) => member.uid == PlayerDataManager.UserID;

    void myGuildInit()
    {
        var team = GuildManager.Instance.myGuildinfo!;
        card.Show(team);
        talk.Show(team);
        FollowRole(team.guild_id, GuildManager.Instance.member_list.Find(IsMe));
        SetEditorBtn(myGuildData?.user_level ?? 0);
        SettingUI();
    }

    /// <summary>Shows the button that edits the team, but only to the leader and co-leaders.</summary>
    public void SetEditorBtn(int role) => btnEdit.Active = MemberRights.IsAnyLeader((GuildMemberType)role);

    /// <summary>Updates the list of members. Does nothing if the player has left the team.</summary>
    internal void SettingUI()
    {
        if (GuildManager.Instance.myGuildinfo is not { } team) return;
        myGuilddynamicPanel.Init(team, GuildManager.Instance.member_list);
        txtAlone.Active = GuildManager.Instance.member_list.Count == 1;
    }

    void OnClickGuildEdit() => SetGuildEdit(GuildManager.Instance.myGuildinfo!);

    public void SetGuildEdit(GuildInfoInfoData team) => ((PopupTeamEdit)PopupManager.Instance.Open(E_Popup.PopupTeamEdit)).Init(team);

    /// <summary>Shows the team's settings after the player has changed them.</summary>
    public void SetEditUI(string comment, int level, int type)
    {
        if (GuildManager.Instance.myGuildinfo is not { } team) return;
        (team.comment, team.minimum_level, team.type) = (comment, level, type);
        card.Show(team);
    }
}
