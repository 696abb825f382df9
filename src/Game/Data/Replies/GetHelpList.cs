namespace Velmorra.Data;

/// <summary>A life that a team member has sent to the player. In lists of open requests, this is the request itself.</summary>
public sealed class GetHelpList : IFromOutside
{
    public long request_timestamp;
    public int sender_uid;
    public string? nickname;
    public int message_type;

    public GetHelpList() { }

    public GetHelpList(long request_timestamp, int sender_uid, string? nickname, int message_type)
    {
        this.request_timestamp = request_timestamp;
        this.sender_uid = sender_uid;
        this.nickname = nickname;
        this.message_type = message_type;
    }

    /// <summary>All lives sent for one request carry the request's time, so the key needs the sender too.</summary>
    string IFromOutside.Key => $"life:{request_timestamp}:{sender_uid}";
}
