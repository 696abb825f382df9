/// <summary>Gifts of a pass.</summary>
/// <param name="sender_uid">Who gives.</param>
/// <param name="nickname">The giver's.</param>
/// <param name="gift_uid_list">Who gets one.</param>
/// <param name="requestMessageKey">Of the gift that the player has claimed: this is the answer. Otherwise 0.</param>
public sealed record HeartExtraParam(int action_type = 0, int payment_id = 0, int sender_uid = 0, string nickname = "", IReadOnlyList<GetUidList>? gift_uid_list = null, long requestMessageKey = 0)
{
    public bool IsFor(int uid) => gift_uid_list?.Any(mate => mate.uid == uid) == true;
}

public sealed record GetUidList(int uid);
