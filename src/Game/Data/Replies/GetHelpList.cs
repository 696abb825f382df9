namespace Velmorra.Data;

/// <summary>A team member's request for a heart.</summary>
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

    /// <summary>All lives for one request bear its time: only with the sender is it clear which one is meant.</summary>
    string IFromOutside.Key => $"life:{request_timestamp}:{sender_uid}";
}
