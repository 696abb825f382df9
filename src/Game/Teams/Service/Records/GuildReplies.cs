namespace Velmorra.Guild.Net;

public abstract class AbstractRes
{
    public int code;
    public string? msg;

    /// <summary>Whether the service has done what was asked. Sending the notice to the chat may still have failed.</summary>
    public bool IsSuccess => code == (int)VelmorraGuild.EnumErrorCode.SUCCESS;
}

public sealed class GuildListRes : AbstractRes
{
    public GuildListData[]? data;
}

public sealed class GuildInfoRes : AbstractRes
{
    public GuildInfoData? data;
}

public sealed class GuildUserListRes : AbstractRes
{
    public GuildUserListData[]? data;
}

public sealed class CreateGuildRes : AbstractRes
{
    public CreateGuildData? data;
}

public sealed class ModifyGuildRes : AbstractRes
{
    public ModifyGuildData? data;
}

public sealed class SearchGuildRes : AbstractRes
{
    public SearchGuildData[]? data;
}

/// <summary>
/// The reply when somebody joins, asks to join or leaves a team, or is removed or refused. It contains the notice for the team's chat.
/// </summary>
public abstract class MembershipRes : AbstractRes
{
    public CommonChatData? data;
}

public sealed class JoinGuildRes : MembershipRes;
public sealed class LeaveGuildRes : MembershipRes;
public sealed class BanGuildUserRes : MembershipRes;
public sealed class AcceptJoinUserRes : MembershipRes;
public sealed class RejectJoinUserRes : MembershipRes;

public sealed class SetUserCoLeaderRes : AbstractRes;
public sealed class SetUserNormalRes : AbstractRes;
public sealed class GuildNoticeRes : AbstractRes;
