/// <summary>
/// The details of a message about gifts. Either a member who has bought the pass offers gifts to the team, or the server answers the
/// player's claim to a gift.
/// </summary>
/// <param name="sender_uid">The member who has bought the pass.</param>
/// <param name="nickname">That member's name.</param>
/// <param name="gift_uid_list">The members who get a gift.</param>
/// <param name="requestMessageKey">The key of the claimed gift's card. 0 if the message offers gifts.</param>
public sealed record HeartExtraParam(
    int action_type = 0, int payment_id = 0, int sender_uid = 0, string nickname = "",
    IReadOnlyList<GetUidList>? gift_uid_list = null, long requestMessageKey = 0)
{
    public bool IsFor(int uid) => gift_uid_list?.Any(mate => mate.uid == uid) == true;
}

public sealed record GetUidList(int uid);
