using System.Text.Json.Nodes;

namespace Velmorra.Net;

/// <summary>What changed in the player's record.</summary>
public sealed class RequestPacket_Save : ReqBase
{
    public new string? auth_platform;
    public JsonObject? user_info;
}
