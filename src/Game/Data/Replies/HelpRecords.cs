namespace Velmorra.Data;

/// <summary>A team member's request for a life that the player has answered.</summary>
public sealed class SetHelpList
{
    public long request_timestamp;
}

/// <summary>Identifies a gift for the whole team by the time at which it was sent.</summary>
public sealed class GetPackageList
{
    public long request_timestamp;

    public GetPackageList() { }

    public GetPackageList(long request_timestamp) => this.request_timestamp = request_timestamp;
}

/// <summary>Identifies a request for a life by its time and sender, written as "time:sender".</summary>
public sealed class ReqGetHelpInfo(long request_timestamp, int sender_uid)
{
    public long request_timestamp = request_timestamp;
    public int sender_uid = sender_uid;

    public override string ToString() => string.Create(System.Globalization.CultureInfo.InvariantCulture, $"{request_timestamp}:{sender_uid}");
}
