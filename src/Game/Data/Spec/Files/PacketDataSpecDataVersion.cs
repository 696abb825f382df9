using System.Security.Cryptography;
using Velmorra.Engine.Storage;

namespace Velmorra.Data;

/// <summary>The version of one table, as the server lists it and version.bin keeps it.</summary>
public sealed class PacketDataSpecDataVersion
{
    public int id;
    public string? spec_name;
    public int version = 1;

    /// <summary>A hash of the table's rows. If the server doesn't name one, only the version counts.</summary>
    public string? content;

    public static string HashOf(object? table) => Convert.ToHexStringLower(SHA256.HashData(Json.WriteBytes(table)));

    internal bool IsSameAs(PacketDataSpecDataVersion other) =>
        content == null || other.content == null ? version == other.version : content == other.content;

    /// <summary>Whether this table has changed after another one was made.</summary>
    internal bool IsNewerThan(PacketDataSpecDataVersion? other) => other == null || version > other.version && !IsSameAs(other);
}
