using Velmorra.Net;

namespace Community.Guild.Data;

/// <summary>Is sent along with a text that the player has written.</summary>
public sealed record ChatExtraParam(int profileImage = 0, string? requestMessageId = null);

/// <summary>Asks for lives. Also the base of the other messages that the chat's server verifies, at the address that they name.</summary>
public record VerifyReq
{
    public string verifyURL { get; } = $"{GameConfig.gameServerURL}guild/verifyMessage";
}

/// <summary>Sends a life.</summary>
public sealed record VerifyHelp(int target_uid, long requestMessageKey, string? requestMessageId) : VerifyReq;

/// <summary>Claims the gift of a pass.</summary>
public sealed record VerifyVIPPassGet(
    int action_type, int guild_id, int sender_uid, int uid, bool isSaveMessage, int payment_id,
    int gift_type, long requestMessageKey, string? requestMessageId) : VerifyReq;

/// <summary>Tells the team that the player's pass holds gifts for it.</summary>
public sealed record VerifyVIPPassAction(int payment_id, bool isSaveMessage, IReadOnlyList<GetUidList> gift_uid_list, int action_type) : VerifyReq;
