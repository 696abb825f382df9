namespace Velmorra.Data;

/// <summary>A team member's request for a heart that the player has answered.</summary>
public sealed class GetHelpSendList
{
    public long request_timestamp;
}
