/// <summary>A message that tells the team about gifts.</summary>
public sealed record GetChatList(
    GetChatExtra extra_param, int app_id = 0, int channel_id = 0, int uid = 0, string? name = null,
    string? message = null, int message_type = (int)ChatMessageType.BUY_VIP_PASS);

/// <param name="gift_uid_list">The members who get a gift.</param>
public sealed record GetChatExtra(IReadOnlyList<GetUidList> gift_uid_list, string? gift_type = null, int payment_id = 0, int action_type = 0);
