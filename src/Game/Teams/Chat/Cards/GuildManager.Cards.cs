using Community.Guild.Data;

namespace Velmorra.Teams;

/// <summary>The cards of the team's chat, the oldest first.</summary>
public sealed partial class GuildManager
{
    public SortedDictionary<long, IDataGuildChat> dicGuildChatList = [];

    /// <summary>Whether the player with this id has asked to join, and waits for an answer.</summary>
    public bool AbleJoinRequestUser(long uid) => dicGuildChatList.Values.Any(card => card is DataGuildChatJoinRequest && card.SenderUID == uid);

    /// <summary>Removes a player's request to join that is older than the given time, and returns its card.</summary>
    public IDataGuildChat? RemoveJoinReq(long uid, long time) => Remove(card => card is DataGuildChatJoinRequest && card.SenderUID == uid && card.Key < time);

    /// <summary>Removes a member's request for lives that is older than the given time, and returns its card.</summary>
    public IDataGuildChat? RemoveEnergyReq(long uid, long time) => Remove(card => card is DataGuildChatEnergy && card.SenderUID == uid && card.Key < time);

    /// <summary>Finds a request for lives by the time of its message.</summary>
    public DataGuildChatEnergy? FindEnergyRequestKey(long requestMessageKey) => dicGuildChatList.GetValueOrDefault(requestMessageKey) as DataGuildChatEnergy;

    IDataGuildChat? Remove(Func<IDataGuildChat, bool> fits)
    {
        var card = dicGuildChatList.Values.FirstOrDefault(fits);
        if (card != null) dicGuildChatList.Remove(card.Key);
        return card;
    }

    // Nothing in the game calls this yet.

    /// <summary>Finds a request for lives by the name of the member who asks.</summary>
    public IDataGuildChat? FindEnergyRequestUser(SendExtraParam param) =>
        dicGuildChatList.Values.FirstOrDefault(card => card is DataGuildChatEnergy && card.Sender == param.requesterName);
}
