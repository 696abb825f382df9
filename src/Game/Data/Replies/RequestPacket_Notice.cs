namespace Velmorra.Data;

/// <summary>A message from support, with a gift.</summary>
public sealed class RequestPacket_Notice : IFromOutside
{
    public int id;
    public int uid;
    public string? message;
    public int item_id;
    public int item_count;
    public int is_read;

    string IFromOutside.Key => $"notice:{id}";
}
