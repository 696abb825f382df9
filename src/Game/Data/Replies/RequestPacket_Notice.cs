using System.Security.Cryptography;
using System.Text;

namespace Velmorra.Data;

/// <summary>A message from support, with a gift.</summary>
public sealed class RequestPacket_Notice : IFromOutside
{
    const int ShortHash = 8;

    public int id;
    public int uid;
    public string? message;
    public int item_id;
    public int item_count;
    public int is_read;

    /// <summary>
    /// Identifies the gift by its number and its content. After a backup of the server's data was restored, new gifts get numbers that others
    /// had before.
    /// </summary>
    string IFromOutside.Key =>
        $"notice:{id}:{Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes($"{item_id}:{item_count}:{message}")))[..ShortHash]}";
}
