namespace Velmorra.Data;

/// <summary>The version of one table, as the server lists it and version.bin keeps it.</summary>
public sealed class PacketDataSpecDataVersion
{
    public int id;
    public string? spec_name;
    public int version = 1;

    /// <summary>A hash of the table's rows. Null for a table that the server changes itself.</summary>
    public string? content;
}
