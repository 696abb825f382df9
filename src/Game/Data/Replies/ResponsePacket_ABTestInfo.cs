namespace Velmorra.Data;

/// <summary>The A/B test that the player takes part in.</summary>
public sealed class ResponsePacket_ABTestInfo
{
    public int uid;

    /// <summary>The letter of the player's group in the test.</summary>
    public string? test_type;
    public string? test_name;
}
