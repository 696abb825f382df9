namespace Velmorra.Net;

public sealed class RequestPacket_GetSpec : ReqBase
{
    /// <summary>The names of the design tables to send, joined by ",".</summary>
    public string? spec_list;
}
