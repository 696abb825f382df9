namespace Velmorra.Data;

/// <summary>The one test that the player takes part in.</summary>
public sealed class ResponsePacket_ABTestInfo
{
    public int uid;

    /// <summary>The letter of the group.</summary>
    public string? test_type;
    public string? test_name;
}
