using Velmorra.Net;

namespace Community.Guild.Data;

// Besides its text, each chat message has an "extra_param": a record with details that depend on the type of the message. These are the
// records that the game sends. What comes back has other details: see ReceivedExtras.cs and HeartExtraParam.cs.

/// <summary>
/// Details that any message may have: the number of the sender's profile picture, and the message's id. The player's texts leave both
/// empty, and so does our own server, but another chat server may fill them in.
/// </summary>
public sealed record ChatExtraParam(int profileImage = 0, string? requestMessageId = null);

/// <summary>
/// The details of a request for lives, and the base of the records below. A chat server that runs by itself can ask the game server at
/// this address whether the message is allowed. Our own server is both in one, and ignores the address.
/// </summary>
public record VerifyReq
{
    public string verifyURL { get; } = $"{GameConfig.gameServerURL}guild/verifyMessage";
}

/// <summary>The details of a life that the player sends to another member.</summary>
/// <param name="target_uid">The member who has asked for lives.</param>
/// <param name="requestMessageKey">The key of that request.</param>
/// <param name="requestMessageId">See <see cref="DataGuildCard.Message_id"/>.</param>
public sealed record VerifyHelp(int target_uid, long requestMessageKey, string? requestMessageId) : VerifyReq;

/// <summary>The details with which the player claims a gift from another member's pass.</summary>
/// <param name="sender_uid">The member who has bought the pass.</param>
/// <param name="requestMessageKey">The key of the gift's card.</param>
/// <param name="requestMessageId">See <see cref="DataGuildCard.Message_id"/>.</param>
public sealed record VerifyVIPPassGet(
    int action_type, int guild_id, int sender_uid, int uid, bool isSaveMessage, int payment_id,
    int gift_type, long requestMessageKey, string? requestMessageId) : VerifyReq;

/// <summary>The details with which a player who has bought the pass offers its gifts to the team.</summary>
/// <param name="gift_uid_list">The members who get a gift. Our own server makes this list itself.</param>
public sealed record VerifyVIPPassAction(int payment_id, bool isSaveMessage, IReadOnlyList<GetUidList> gift_uid_list, int action_type) : VerifyReq;
