using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Events;
using Velmorra.Framework;
using Velmorra.Guild;
using Velmorra.Guild.Net;
using Velmorra.Lobby;

namespace Velmorra.Teams;

/// <summary>Lets the player join a team that exists.</summary>
public sealed partial class MNTeam
{
    /// <summary>
    /// Joins a team, or tells the player why that isn't possible. A player who has a team is first asked whether to leave it, if the new
    /// team is public.
    /// </summary>
    public void SetGuildJoinGuild(GuildInfoInfoData info, Action? success)
    {
        int level = PlayerDataManager.Level;
        if (PlayerDataManager.IsUserNeverChangedNickname()) PopupManager.Instance.Open(E_Popup.PopupEnterName, () => SetNameNextGuildJoin(info, success));
        else if (level < info.minimum_level || level < OptionDataManager.Default_Guild_Create_Level) UIManagerLobby.Say("Team_Error_Cannot_Join_Level");
        else if (PlayerDataManager.guild_id != 0 && info.type == (int)GuildTypeEnum.Type_Private) UIManagerLobby.Say("Team_Leave_Error_Closed_Team");
        else if (PlayerDataManager.guild_id != 0) ((PopupTeamChange)PopupManager.Instance.Open(E_Popup.PopupTeamChange)).Init(info);
        else if (info.user_count >= TeamSize.Most) UIManagerLobby.Say("Team_Error_Full_Capacity");
        else Join(info, success).Forget();
    }

    /// <summary>Continues joining a team after the player was asked for a name. Without a name, the player doesn't join.</summary>
    void SetNameNextGuildJoin(GuildInfoInfoData info, Action? success)
    {
        if (!PlayerDataManager.IsUserNeverChangedNickname()) SetGuildJoinGuild(info, success);
    }

    async Task Join(GuildInfoInfoData info, Action? success)
    {
        ShowLoading();
        var (reply, code) = await VelmorraGuild.JoinGuild(new(info.guild_id, PlayerDataManager.UserID));
        HideLoading();
        if (reply is { IsSuccess: true })
        {
            if ((ChatMessageType?)reply.data?.chat_data?.message_type == ChatMessageType.REQ_JOIN) AddPending(info);
            else
            {
                // If this page isn't in view, a message tells the player about the new team. That happens when the player joins from the
                // rankings.
                AwaitAnswer(!pnInitGuild[1].IsRunning);
                Enter(info.guild_id, "join");
                success?.Invoke();
            }
        }
        else Refuse(code);
    }

    /// <summary>
    /// Tells the player why the service has refused. If the reason is that the player already has a team, loads that team.
    /// </summary>
    static void Refuse(VelmorraGuild.EnumErrorCode code)
    {
        if (Refusals.GetValueOrDefault(code) is { } term) UIManagerLobby.Say(term);
        if (code == VelmorraGuild.EnumErrorCode.ALREADY_JOINED_GUILD_USER) Show(static page => page.SetViewAsync().Forget());
    }

    static readonly Dictionary<VelmorraGuild.EnumErrorCode, string> Refusals = new()
    {
        [VelmorraGuild.EnumErrorCode.UNKNOWN] = "Message_NoInternet_Default",
        [VelmorraGuild.EnumErrorCode.NOT_EXIST_GUILD] = "Team_Error_Deleted_Team",
        [VelmorraGuild.EnumErrorCode.MAX_GUILD_USER_COUNT] = "Team_Error_Full_Capacity",
        [VelmorraGuild.EnumErrorCode.BAN_GUILD_USER] = "Team_Error_Cannot_Join",
        [VelmorraGuild.EnumErrorCode.ALREADY_JOINED_GUILD_USER] = "Team_Error_Join_Other_Team",
        [VelmorraGuild.EnumErrorCode.UNAUTHORIZED_GUILD_ACTION] = "Team_Error_Cannot_Join_Level",
    };

    public void AddPending(GuildInfoInfoData info)
    {
        UIManagerLobby.Say("Team_Message_Wating_Accept");
        AwaitAnswer(true);
        if (HasAsked(info.guild_id)) return;
        pendingList.Add(new() { guild_id = info.guild_id, logo = info.logo, name = info.name, user_count = info.user_count });
        SetPendingList();
        RefreshTeams();
    }

    /// <summary>Updates the lists of teams, which show where the player has asked to join.</summary>
    void RefreshTeams()
    {
        dynamicContent.RefreshItems();
        finder.RefreshItems();
    }

    static void ShowNewTeam()
    {
        Show(static page => page.SetJoinData());
        if (MNRanking.IsLive) MNRanking.Instance.ResetRGuildank();
    }

    /// <summary>Stores that the player is in a team now, and loads the team.</summary>
    static void Enter(int guild_id, string how)
    {
        GuildIdManager.Instance.SetId(guild_id);
        PlayerDataManager.guild_id = guild_id;
        ChatManager.Instance.InitChatActive = true;
        ChatManager.Instance.isJoinElsePlayer = false;
        GuildManager.Instance.MyTeamInfo(ShowNewTeam, onFail: FailIfLast(), isChatConnect: true, isAppEvent: true, type: how);
        Show(static page => page.ResetInputField());
    }
}
