namespace Velmorra.Net;

/// <summary>
/// The ids of notices from the support team, to be marked as read. The player gets the gifts in these notices once the server has answered.
/// </summary>
public sealed class RequestPacket_NoticeData : ReqBase
{
    public List<int> id_list = [];
}

public sealed class RequestPacket_AttendanceRewardReceived : ReqBase
{
    public int received_timestamp;
    public int attendance_id;
    public int reward_group_id;
    public int day;
}

public sealed class RequestPacket_ComebackRewardReceived : ReqBase
{
    public int received_timestamp;
    public int comeback_id;
    public int reward_group_id;
}
