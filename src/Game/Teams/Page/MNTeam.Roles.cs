using Community.Guild.Data;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Storage;
using Velmorra.Engine.UI;
using Velmorra.Guild;
using Velmorra.Guild.Net;
using Velmorra.Lobby;

namespace Velmorra.Teams;

/// <summary>What leaders can do: change roles, remove members, and answer requests to join.</summary>
public sealed partial class MNTeam
{
    const int MostCoLeaders = 3;

    /// <summary>
    /// The names of two preferences. The first stores the player's last known role, the second the team where the player had this role.
    /// </summary>
    static string RoleKey => PerServer.Key($"TeamRole_{PlayerDataManager.UserID}");
    static string RoleInKey => PerServer.Key($"TeamRoleIn_{PlayerDataManager.UserID}");

    static int SearchSubLeaderCnt => GuildManager.Instance.member_list.Count(static member => member.user_level == (int)GuildMemberType.SubLeader);

    /// <summary>
    /// Tells the player about a promotion to leader or co-leader. Reloads the chat, because only leaders see requests to join.
    /// </summary>
    void FollowRole(int guild_id, GuildInfoMemberListData? me)
    {
        var (before, now) =
            (Preferences.GetInt(RoleInKey) == guild_id ? (GuildMemberType)Preferences.GetInt(RoleKey) : 0,
            (GuildMemberType)(me?.user_level ?? 0));
        myGuildData = me;
        if (now == before) return;
        KeepRole(guild_id, now);
        if (before == 0) return;
        if (now > before) Run(Tell(Texts.Get(now == GuildMemberType.Leader ? "Team_Message_Leader" : "Team_Message_CoLeader")));
        if (before == GuildMemberType.Member || now == GuildMemberType.Member) ChatManager.Instance.BeginAnew();
    }

    static void KeepRole(int guild_id, GuildMemberType role)
    {
        Preferences.SetInt(RoleInKey, guild_id);
        Preferences.SetInt(RoleKey, (int)role);
        Preferences.FlushInBackground();
    }

    public void ReqSubLeader(int guild_id, int uid)
    {
        if (SearchSubLeaderCnt >= MostCoLeaders) UIManagerLobby.Say("Team_Error_Nomore_CoLeader");
        else Change(uid, GuildMemberType.SubLeader, VelmorraGuild.SetUserCoLeader(new(guild_id, PlayerDataManager.UserID, uid))).Forget();
    }

    public void ReqSubLeaderCancle(int guild_id, int uid) =>
        Change(uid, GuildMemberType.Member, VelmorraGuild.SetUserNormal(new(guild_id, PlayerDataManager.UserID, uid))).Forget();

    static async Task Change<T>(int uid, GuildMemberType role, Task<(T? Reply, VelmorraGuild.EnumErrorCode Code)> request) where T : AbstractRes
    {
        ShowLoading();
        var (reply, _) = await request;
        if (reply is { IsSuccess: true }) SubLeaderFireUI(uid, role);
        HideLoading();
        if (reply is not { IsSuccess: true }) LookAgain(reply);
    }

    /// <summary>
    /// Tells a leader why something has failed. If the service has refused, reloads the team, because the list on the screen must be
    /// outdated.
    /// </summary>
    static void LookAgain(AbstractRes? refusal)
    {
        if (refusal != null) LoadMyTeam();
        UIManagerLobby.Say(GuildManager.TermOf(refusal));
    }

    static void SubLeaderFireUI(int uid, GuildMemberType role)
    {
        if (GuildManager.Instance.member_list.Find(member => member.uid == uid) is not { } member) return;
        member.user_level = (int)role;
        Show(static page => page.SettingUI());
    }

    public void OnClickBanGuildUser(int guild_id, int uid) => Ban(guild_id, uid).Forget();

    static async Task Ban(int guild_id, int uid)
    {
        ShowLoading();
        var (reply, _) = await VelmorraGuild.BanGuildUser(new(guild_id, uid));
        if (reply is { IsSuccess: true }) CrossOff(uid);
        HideLoading();
        if (reply is not { IsSuccess: true }) LookAgain(reply);
    }

    static void CrossOff(int uid)
    {
        var team = GuildManager.Instance;
        team.member_list.RemoveAll(member => member.uid == uid);
        if (team.myGuildinfo is not { } info) return;
        (info.user_count, info.guild_score) = (team.member_list.Count, team.member_list.Sum(static member => member.gid));
        Show(static page => page.myGuildInit());
    }

    public void ReqAcceptJoinUser(int uid, Action? onEnd, Action? onFail) =>
        Answer(VelmorraGuild.AcceptJoinUser(new((int)GuildIdManager.Instance.Id, PlayerDataManager.UserID, uid)), onEnd, onFail).Forget();

    public void ReqRejectJoinUser(int uid, Action? onEnd, Action? onFail) =>
        Answer(VelmorraGuild.RejectJoinUser(new((int)GuildIdManager.Instance.Id, PlayerDataManager.UserID, uid)), onEnd, onFail).Forget();

    /// <summary>
    /// Waits for the result of a leader's answer to a request to join. Accepting can fail, for example because the team is full.
    /// </summary>
    /// <param name="request">The leader's answer, already sent to the service.</param>
    /// <param name="onEnd">Called if the request to join is settled.</param>
    /// <param name="onFail">Called if the leader can try again.</param>
    static async Task Answer<T>(Task<(T? Reply, VelmorraGuild.EnumErrorCode Code)> request, Action? onEnd, Action? onFail) where T : MembershipRes
    {
        ShowLoading();
        var (reply, code) = await request;
        HideLoading();
        if (reply is { IsSuccess: true })
        {
            onEnd?.Invoke();
            return;
        }
        if (code == VelmorraGuild.EnumErrorCode.MAX_GUILD_USER_COUNT) UIManagerLobby.Say("Team_Error_Full_Capacity_2");
        else if (code == VelmorraGuild.EnumErrorCode.ALREADY_JOINED_GUILD_USER) UIManagerLobby.Say("Team_Message_Join_Other_Team");
        else if (code == VelmorraGuild.EnumErrorCode.UNKNOWN) UIManagerLobby.Say("Message_NoInternet_Default");
        bool isOpen = code is VelmorraGuild.EnumErrorCode.MAX_GUILD_USER_COUNT or VelmorraGuild.EnumErrorCode.UNKNOWN;
        (isOpen ? onFail : onEnd)?.Invoke();
    }
}
