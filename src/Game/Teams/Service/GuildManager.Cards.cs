using Community.Guild.Data;

namespace Velmorra.Teams;

/// <summary>The cards of the team's chat, the oldest first.</summary>
public sealed partial class GuildManager
{
    public SortedDictionary<long, IDataGuildChat> dicGuildChatList = [];

    /// <summary>The player has asked to join and waits for an answer.</summary>
    public bool AbleJoinRequestUser(long uid) => FindJoinReq(uid) != null;

    public void RemoveJoinReq(long uid)
    {
        if (FindJoinReq(uid) is { } card) dicGuildChatList.Remove(card.Key);
    }

    /// <summary>Somebody's request for lives, by the time when it was made.</summary>
    public IDataGuildChat? FindEnergyRequestKey(long requestMessageKey) =>
        dicGuildChatList.GetValueOrDefault(requestMessageKey) is { Type: ChatType.Energy or ChatType.EnergyRequest } card ? card : null;

    IDataGuildChat? FindJoinReq(long uid) => dicGuildChatList.Values.FirstOrDefault(card => card.Type == ChatType.JoinRequest && card.SenderUID == uid);
}
