namespace Velmorra.Data;

/// <summary>A team member's request for a life that the player has answered, or a gift to the team that the player has taken.</summary>
public sealed class GetHelpSendList
{
    public long request_timestamp;
}
