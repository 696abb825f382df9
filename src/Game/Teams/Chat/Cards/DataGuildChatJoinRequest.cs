using Velmorra.Chat;

namespace Community.Guild.Data;

/// <summary>Somebody wants to join, and the leaders answer.</summary>
public sealed class DataGuildChatJoinRequest(ReceiveMessage message) : DataGuildCard(message)
{
    public override ChatType Type => ChatType.JoinRequest;
}
