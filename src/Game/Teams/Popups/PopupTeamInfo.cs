using Community.Guild.Data;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.Guild.Net;
using Velmorra.Lobby;

namespace Velmorra.Teams;

/// <summary>Shows any team with its members, and buttons to join, leave or edit it.</summary>
public sealed class PopupTeamInfo : Popup
{
    public static readonly Template Template = new(nameof(PopupTeamInfo), Build);

    /// <summary>
    /// The popup's height without members, and its greatest height. At the greatest height, half of the last row is visible, to show that
    /// the list goes on.
    /// </summary>
    const float Bare = 500, Tallest = Bare + 5.5f * GuildInfoSlot.RowHeight;

    readonly TeamCard card = new(PopupFrame.Wide - 96) { Anchors = Anchors.Top, Y = -TeamCard.Tallness / 2 - 8 };
    readonly ScrollView members = new(0, 0) { Anchors = Anchors.Fill, Margins = new(0, 0, 0, TeamCard.Tallness + 24), Behind = Look.Paper };
    readonly Button btnEdit, btnLeave, btnJoin, btnPending;
    readonly GuildInfoDynamicContentPanel dynamicPanel;
    GuildInfoInfoData info = new();
    List<GuildInfoMemberListData> member_list = [];

    PopupTeamInfo()
    {
        dynamicPanel = new(members);
        btnEdit = new(Look.Blue) { Label = { Term = "Team_Edit" }, Clicked = () => MNTeam.Instance.SetGuildEdit(info) };
        btnLeave = new(Look.Red) { Label = { Term = "Team_Leave" }, Clicked = OnCliCKLeaveGuild };
        btnJoin = new(Look.Green) { Label = { Term = "Team_Join" }, Clicked = OnCliCKJoinGuild };
        btnPending = new(Look.Grey) { Label = { Term = "Team_Asked" }, Clicked = OnClickPending };
    }

    public void Init(GuildInfoRes resData)
    {
        info = resData.data!.info;
        member_list = GuildManager.SortMemberList(resData.data.member_list);
        Show();
        SetBtn(member_list.Find(static member => member.uid == PlayerDataManager.UserID));
    }

    /// <summary>
    /// Updates the player's own team when a popup above this one closes. A leader may have changed the team in that popup.
    /// </summary>
    public override void OnPopupShow()
    {
        base.OnPopupShow();
        if (GuildManager.Instance.myGuildinfo is not { } mine || mine.guild_id != info.guild_id) return;
        (info, member_list) = (mine, GuildManager.Instance.member_list);
        Show();
    }

    void Show()
    {
        // With few members the popup is lower, so that no empty space is left below them.
        ((Rect)Object).Height = Math.Min(Tallest, Bare + member_list.Count * GuildInfoSlot.RowHeight);
        card.Show(info);
        dynamicPanel.Init(info, member_list);
    }

    void SetBtn(GuildInfoMemberListData? me)
    {
        // If the team has become public, the player can join at once, even with an unanswered request.
        bool isOpen = info.type == (int)GuildTypeEnum.Type_Public,
            isMyGuild = info.guild_id == PlayerDataManager.guild_id,
            hasAsked = !isOpen && MNTeam.HasAsked(info.guild_id);
        btnEdit.Active = isMyGuild && MemberRights.IsAnyLeader((GuildMemberType?)me?.user_level);
        btnLeave.Active = isMyGuild;
        btnJoin.Active = !isMyGuild && !hasAsked;
        btnPending.Active = !isMyGuild && hasAsked;
        bool isFull = info.user_count >= TeamSize.Most;
        (btnJoin.Skin, btnJoin.Label.Term) = isFull ? (Look.Grey, "Team_Full") : (Look.Green, isOpen ? "Team_Join" : "Team_Knock");
    }

    public void OnCliCKJoinGuild()
    {
        if (PlayerDataManager.Level < info.minimum_level) UIManagerLobby.Say("Team_Error_Cannot_Join_Level");
        else if (info.user_count >= TeamSize.Most) UIManagerLobby.Say("Team_Error_Full_Capacity");
        else Join();
    }

    void Join()
    {
        OnPopupClose();
        MNTeam.Instance.SetGuildJoinGuild(info, null);
    }

    public void OnCliCKLeaveGuild()
    {
        OnPopupClose();
        MNTeam.Instance.SetGuildLeaveGuild(info, MNTeam.Instance.LeaveSettingUI);
    }

    public static void OnClickPending() => UIManagerLobby.Say("Team_Message_Wating_Accept", -120);

    static SceneObject Build()
    {
        var popup = new PopupTeamInfo();
        return new PopupFrame(popup, PopupFrame.Wide, Tallest)
        {
            HasCross = true,
            Title = { Term = "Team_Info_Title" },
            Content = { popup.card, popup.members },
            Buttons = { popup.btnEdit, popup.btnLeave, popup.btnJoin, popup.btnPending },
        };
    }
}
