using Community.Guild.Data;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Framework;
using Velmorra.Guild;
using Velmorra.Guild.Net;
using Velmorra.Lobby;
using Velmorra.UI;

namespace Velmorra.Teams;

/// <summary>What the game knows of the player's team.</summary>
public sealed partial class GuildManager : SceneSingleton<GuildManager>
{
    /// <summary>The teams that the player was shown last.</summary>
    public List<DataGuild> guildList = [];

    public GuildInfoRes? myGuildRes;

    /// <summary>None while the player has no team.</summary>
    public GuildInfoInfoData? myGuildinfo;
    public List<GuildInfoMemberListData> member_list = [];

    /// <summary>The team that the player has looked into last.</summary>
    public GuildInfoInfoData? elseGuildinfo;
    public List<GuildInfoMemberListData> elseMember_list = [];

    /// <summary>Lives that others have sent and the player hasn't taken yet.</summary>
    public List<GetHelpList> heartList = [];

    /// <summary>The team is known, or nobody can tell.</summary>
    public bool isInitGuildInfo;

    static bool IsLobby => SceneControlManager.IsIn(E_SCENE.Lobby);

    /// <summary>League badges first; otherwise the order stays.</summary>
    public static List<GuildInfoMemberListData> SortMemberList(IEnumerable<GuildInfoMemberListData> members) =>
        [.. members.OrderByDescending(member => Math.Max(0, member.tiara))];

    /// <summary>The player's role, or a mate's: a <see cref="GuildMemberType"/>.</summary>
    public int FindMemberType(int uid) => member_list.Find(member => member.uid == uid)?.user_level ?? (int)GuildMemberType.Member;

    /// <summary>Asks for the player's own team.</summary>
    public void MyTeamInfo(Action? action = null, bool isChatConnect = false, bool isChatInit = false, Action? onFail = null, bool isAppEvent = false, string type = "") =>
        ReqTeamInfo(PlayerDataManager.guild_id, actionUI: action, isChatConnect: isChatConnect, isChatInit: isChatInit, onFail: onFail, isAppEvent: isAppEvent, type: type);

    /// <param name="guild_id">Any team.</param>
    /// <param name="success">Called before <paramref name="actionUI"/>.</param>
    /// <param name="actionUI">Shows what has come.</param>
    /// <param name="isChatConnect">The chat is for this team from now on.</param>
    /// <param name="isChatInit">It begins; else it is only connected again.</param>
    /// <param name="onFail">Instead of the other two.</param>
    /// <param name="isJustShow">The player only looks into the team.</param>
    /// <param name="isShowLoading">The player waits, and can do nothing else.</param>
    /// <param name="isAppEvent">Reports how the player got in: <paramref name="type"/>.</param>
    /// <param name="type">"create" or "join".</param>
    public void ReqTeamInfo(
        int guild_id, Action<GuildInfoRes>? success = null, Action? actionUI = null, bool isChatConnect = false, bool isChatInit = false,
        Action? onFail = null, bool isJustShow = false, bool isShowLoading = false, bool isAppEvent = false, string type = "") =>
        AskForTeam(guild_id, success, actionUI, isChatConnect, isChatInit, onFail, isJustShow, isShowLoading, isAppEvent, type).Forget();

    async Task AskForTeam(
        int guild_id, Action<GuildInfoRes>? success, Action? actionUI, bool isChatConnect, bool isChatInit,
        Action? onFail, bool isJustShow, bool isShowLoading, bool isAppEvent, string type)
    {
        if (isShowLoading) MNTeam.ShowLoading();
        var (reply, code) = await VelmorraGuild.GuildInfo(new(guild_id));
        if (isShowLoading) MNTeam.HideLoading();
        isInitGuildInfo = true;
        // The player has left that team meanwhile.
        if (!isJustShow && guild_id != PlayerDataManager.guild_id) return;
        if (code != VelmorraGuild.EnumErrorCode.SUCCESS || reply?.data is not { } team)
        {
            if (code == VelmorraGuild.EnumErrorCode.NOT_EXIST_GUILD && IsLobby) SimpleAlert.ShowOverPopups("Team_Error_Deleted_Team", 0);
            else if (reply == null && isShowLoading) UIManagerLobby.Say("Message_NoInternet_Default");
            onFail?.Invoke();
            return;
        }
        if (isJustShow) (elseGuildinfo, elseMember_list) = (team.info, Sort(team.member_list));
        if (guild_id == PlayerDataManager.guild_id) Take(reply, team);
        if (isChatConnect && isChatInit) ChatManager.Instance.Initialize();
        else if (isChatConnect) ChatManager.Instance.ReConnect();
        success?.Invoke(reply);
        actionUI?.Invoke();
        if (isAppEvent) TeamReports.Send(type, team);
    }

    /// <summary>The order is the lobby's.</summary>
    static List<GuildInfoMemberListData> Sort(List<GuildInfoMemberListData> members) => IsLobby ? SortMemberList(members) : members;

    void Take(GuildInfoRes reply, GuildInfoData team)
    {
        (myGuildRes, myGuildinfo) = (reply, team.info);
        member_list = Sort(team.member_list);
        GuildIdManager.Instance.SetLogo(team.info.logo);
    }
}
