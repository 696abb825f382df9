namespace Velmorra.Net;

public sealed class RequestPacket_Login : ReqBase
{
    public string auth_id = "";

    /// <summary>
    /// The player id that this account, or the guest, got at the last login on this device; 0 if unknown. A server that has lost
    /// its database can restore it from here.
    /// </summary>
    public int known_uid;

    /// <summary>
    /// The player id that the guest got at the last login on this device; 0 if there was none. A server that has lost its
    /// database links the device to this player again, even if an account logs in first.
    /// </summary>
    public int guest_uid;

    /// <summary>
    /// The player's other account, if it leads to the same game; empty if there is none. A new account joins the game of this
    /// other account. A server that has lost its database also learns which accounts belong together.
    /// </summary>
    public string joined_platform = "";
    public string joined_id = "";
    public string nickname = "";
    public string push_id = "";
    public long offline_last_level_clear_time;
}
