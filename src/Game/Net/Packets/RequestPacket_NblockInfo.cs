namespace Velmorra.Net;

/// <summary>Plain pieces crushed in a level.</summary>
public sealed class RequestPacket_NblockInfo
{
    public int total_clear_blue;
    public int total_clear_red;
    public int total_clear_yellow;
    public int total_clear_pink;
    public int total_clear_green;
}
