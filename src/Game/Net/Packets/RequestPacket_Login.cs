namespace Velmorra.Net;

public sealed class RequestPacket_Login : ReqBase
{
    public string auth_id = "";

    /// <summary>Who this account, or the guest, was at its last login here. A server that has lost its file doesn't know; 0 if the device doesn't either.</summary>
    public int known_uid;

    /// <summary>Who the guest was at the last login here; 0 if there was none. That player keeps the device, whoever comes first.</summary>
    public int guest_uid;

    /// <summary>The player's other account, which has the same game: a new one joins it, and a server that has lost its file learns of both. Empty if there is none.</summary>
    public string joined_platform = "";
    public string joined_id = "";
    public string nickname = "";
    public string push_id = "";
    public long offline_last_level_clear_time;
}
