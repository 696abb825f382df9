using Velmorra.Net;

namespace Community.Guild.Data;

/// <summary>
/// Details that any chat message may have: the number of the sender's picture, and the message's id on the server. The player's texts
/// are sent with neither.
/// </summary>
public sealed record ChatExtraParam(int profileImage = 0, string? requestMessageId = null);

/// <summary>
/// The details of a request for lives. Other messages that the chat's server has to verify derive from this record. Our own server doesn't
/// use the address.
/// </summary>
public record VerifyReq
{
    public string verifyURL { get; } = $"{GameConfig.gameServerURL}guild/verifyMessage";
}

/// <summary>The details of a life that the player sends.</summary>
public sealed record VerifyHelp(int target_uid, long requestMessageKey, string? requestMessageId) : VerifyReq;

/// <summary>The details of the player's claim to a gift.</summary>
public sealed record VerifyVIPPassGet(
    int action_type, int guild_id, int sender_uid, int uid, bool isSaveMessage, int payment_id,
    int gift_type, long requestMessageKey, string? requestMessageId) : VerifyReq;

/// <summary>Tells the team that the player's pass holds gifts for it.</summary>
public sealed record VerifyVIPPassAction(int payment_id, bool isSaveMessage, IReadOnlyList<GetUidList> gift_uid_list, int action_type) : VerifyReq;
