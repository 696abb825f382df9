namespace Velmorra.Net;

public sealed class RequestPacket_Login : ReqBase
{
    public string auth_id = "";
    public string nickname = "";
    public string push_id = "";
    public long offline_last_level_clear_time;
}
