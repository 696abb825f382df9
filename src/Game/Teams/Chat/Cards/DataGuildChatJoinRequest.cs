using Velmorra.Chat;

namespace Community.Guild.Data;

/// <summary>A request to join the team. Leaders can accept or refuse it.</summary>
public sealed class DataGuildChatJoinRequest(ReceiveMessage message) : DataGuildCard(message)
{
    public override ChatType Type => ChatType.JoinRequest;
}
