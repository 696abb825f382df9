/*
 * Pairs each request to the team service with its path and reply type. Ask sends the request and
 * returns the service's own code. AskAndTell does the same for changes in membership, then passes
 * the notice in a successful reply on to the team's chat, and returns the chat's code instead.
 */
using Velmorra.Guild.Net;

namespace Velmorra.Guild;

public static partial class VelmorraGuild
{
    public static Task<(GuildListRes? Reply, EnumErrorCode Code)> GuildList(GuildListReq req) => Ask<GuildListRes>("guild/guildList", req);
    public static Task<(GuildInfoRes? Reply, EnumErrorCode Code)> GuildInfo(GuildInfoReq req) => Ask<GuildInfoRes>("guild/guildInfo", req);
    public static Task<(CreateGuildRes? Reply, EnumErrorCode Code)> CreateGuild(CreateGuildReq req) => Ask<CreateGuildRes>("guild/createGuild", req);
    public static Task<(ModifyGuildRes? Reply, EnumErrorCode Code)> ModifyGuild(ModifyGuildReq req) => Ask<ModifyGuildRes>("guild/modifyGuild", req);
    public static Task<(SearchGuildRes? Reply, EnumErrorCode Code)> SearchGuild(SearchGuildReq req) => Ask<SearchGuildRes>("guild/searchGuild", req);

    /// <summary>
    /// For the calls with AskAndTell, a code other than SUCCESS doesn't prove that nothing changed.
    /// If the service accepts the player but the notice fails, Reply.IsSuccess is true while Code
    /// may be UNKNOWN.
    /// </summary>
    public static Task<(JoinGuildRes? Reply, EnumErrorCode Code)> JoinGuild(JoinGuildReq req) => AskAndTell<JoinGuildRes>("guild/joinGuild", req);
    public static Task<(LeaveGuildRes? Reply, EnumErrorCode Code)> LeaveGuild(LeaveGuildReq req) => AskAndTell<LeaveGuildRes>("guild/leaveGuild", req);
    public static Task<(BanGuildUserRes? Reply, EnumErrorCode Code)> BanGuildUser(BanGuildUserReq req) => AskAndTell<BanGuildUserRes>("guild/banGuildUser", req);
    public static Task<(AcceptJoinUserRes? Reply, EnumErrorCode Code)> AcceptJoinUser(AcceptJoinUserReq req) => AskAndTell<AcceptJoinUserRes>("guild/acceptJoinUser", req);
    public static Task<(RejectJoinUserRes? Reply, EnumErrorCode Code)> RejectJoinUser(RejectJoinUserReq req) => AskAndTell<RejectJoinUserRes>("guild/rejectJoinUser", req);

    /// <summary>
    /// Replies about roles carry no notice and aren't a MembershipRes, which AskAndTell requires,
    /// so these go through Ask.
    /// </summary>
    public static Task<(SetUserCoLeaderRes? Reply, EnumErrorCode Code)> SetUserCoLeader(SetUserCoLeaderReq req) => Ask<SetUserCoLeaderRes>("guild/setUserCoLeader", req);
    public static Task<(SetUserNormalRes? Reply, EnumErrorCode Code)> SetUserNormal(SetUserNormalReq req) => Ask<SetUserNormalRes>("guild/setUserNormal", req);

    // Nothing in the game calls this yet.
    public static Task<(GuildUserListRes? Reply, EnumErrorCode Code)> GuildUserList(GuildUserListReq req) => Ask<GuildUserListRes>("guild/guildUserList", req);
}
