using Velmorra.Net;

namespace Community.Guild.Data;

/// <summary>Goes with a text.</summary>
public sealed record ChatExtraParam(int profileImage = 0, string? requestMessageId = null);

/// <summary>Asks for lives. As all that isn't plain talk, it says where it can be verified.</summary>
public record VerifyReq
{
    public string verifyURL { get; } = $"{GameConfig.gameServerURL}guild/verifyMessage";
}

/// <summary>Sends a life.</summary>
public sealed record VerifyHelp(int target_uid, long requestMessageKey, string? requestMessageId) : VerifyReq;

/// <summary>Claims the gift of a pass.</summary>
public sealed record VerifyVIPPassGet(
    int action_type, int guild_id, int sender_uid, int uid, bool isSaveMessage, int payment_id, int gift_type, long requestMessageKey, string? requestMessageId) : VerifyReq;

/// <summary>Tells that there are gifts.</summary>
public sealed record VerifyVIPPassAction(int payment_id, bool isSaveMessage, IReadOnlyList<GetUidList> gift_uid_list, int action_type) : VerifyReq;
