namespace Velmorra.Net;

public sealed class RequestPacket_GetSpec : ReqBase
{
    /// <summary>Names of tables, joined by ",".</summary>
    public string? spec_list;
}
