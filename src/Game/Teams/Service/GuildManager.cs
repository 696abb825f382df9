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
    /// <summary>The teams that were last suggested to the player.</summary>
    public List<DataGuild> guildList = [];

    public GuildInfoRes? myGuildRes;

    /// <summary>The player's team. Null without one, and before it is loaded.</summary>
    public GuildInfoInfoData? myGuildinfo;
    public List<GuildInfoMemberListData> member_list = [];

    /// <summary>The team that the player has last looked at.</summary>
    public GuildInfoInfoData? elseGuildinfo;
    public List<GuildInfoMemberListData> elseMember_list = [];

    /// <summary>Lives that others have sent and the player hasn't taken yet.</summary>
    public List<GetHelpList> heartList = [];

    /// <summary>
    /// Whether the game has finished loading the player's team. Also true if there is no team, or if it can't be loaded now.
    /// </summary>
    public bool isInitGuildInfo;

    static bool IsLobby => SceneControlManager.IsIn(E_SCENE.Lobby);

    /// <summary>
    /// Sorts members by the tiaras they have won in the league, most first. Members with equally many tiaras keep their order.
    /// </summary>
    public static List<GuildInfoMemberListData> SortMemberList(IEnumerable<GuildInfoMemberListData> members) =>
        [.. members.OrderByDescending(member => Math.Max(0, member.tiara))];

    /// <summary>
    /// The role of a member of the player's team, as a <see cref="GuildMemberType"/>. Unknown people count as plain members.
    /// </summary>
    public int FindMemberType(int uid) => member_list.Find(member => member.uid == uid)?.user_level ?? (int)GuildMemberType.Member;

    /// <summary>Loads the player's own team. <see cref="ReqTeamInfo"/> explains the arguments.</summary>
    public void MyTeamInfo(
        Action? action = null, bool isChatConnect = false, bool isChatInit = false,
        Action? onFail = null, bool isAppEvent = false, string type = "") =>
        ReqTeamInfo(PlayerDataManager.guild_id,
            actionUI: action, isChatConnect: isChatConnect, isChatInit: isChatInit, onFail: onFail, isAppEvent: isAppEvent, type: type);

    /// <param name="guild_id">The team to load.</param>
    /// <param name="success">Gets the reply, before <paramref name="actionUI"/> is called.</param>
    /// <param name="actionUI">Called to show the loaded team.</param>
    /// <param name="isChatConnect">Whether the chat connects to this team afterwards.</param>
    /// <param name="isChatInit">Whether the chat also shows its cards again.</param>
    /// <param name="onFail">
    /// Called instead of the other two callbacks if the team can't be loaded. If the player has left the team meanwhile, no callback is
    /// called.
    /// </param>
    /// <param name="isJustShow">
    /// Whether the player only looks at the team, which can then be any team. Otherwise it has to be the player's own.
    /// </param>
    /// <param name="isShowLoading">Whether a loading popup blocks the screen until the answer comes.</param>
    /// <param name="isAppEvent">Whether to report how the player got into the team: see <paramref name="type"/>.</param>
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
        // The player has left the team since the request was sent.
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

    /// <summary>Sorts the members if the game is in the lobby, where they are listed. Otherwise keeps their order.</summary>
    static List<GuildInfoMemberListData> Sort(List<GuildInfoMemberListData> members) => IsLobby ? SortMemberList(members) : members;

    void Take(GuildInfoRes reply, GuildInfoData team)
    {
        (myGuildRes, myGuildinfo) = (reply, team.info);
        member_list = Sort(team.member_list);
        GuildIdManager.Instance.SetLogo(team.info.logo);
    }
}
