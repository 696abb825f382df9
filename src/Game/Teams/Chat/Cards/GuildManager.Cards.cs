using Community.Guild.Data;

namespace Velmorra.Teams;

/// <summary>The cards of the team's chat, the oldest first.</summary>
public sealed partial class GuildManager
{
    public SortedDictionary<long, IDataGuildChat> dicGuildChatList = [];

    /// <summary>Somebody's wish to join waits for an answer.</summary>
    public bool AbleJoinRequestUser(long uid) => dicGuildChatList.Values.Any(card => card is DataGuildChatJoinRequest && card.SenderUID == uid);

    /// <summary>Takes out the wish to join that somebody had by then, and returns it.</summary>
    public IDataGuildChat? RemoveJoinReq(long uid, long time) => Remove(card => card is DataGuildChatJoinRequest && card.SenderUID == uid && card.Key < time);

    /// <summary>The same for a wish for lives.</summary>
    public IDataGuildChat? RemoveEnergyReq(long uid, long time) => Remove(card => card is DataGuildChatEnergy && card.SenderUID == uid && card.Key < time);

    /// <summary>Somebody's wish for lives, by the time of its message.</summary>
    public DataGuildChatEnergy? FindEnergyRequestKey(long requestMessageKey) => dicGuildChatList.GetValueOrDefault(requestMessageKey) as DataGuildChatEnergy;

    IDataGuildChat? Remove(Func<IDataGuildChat, bool> fits)
    {
        var card = dicGuildChatList.Values.FirstOrDefault(fits);
        if (card != null) dicGuildChatList.Remove(card.Key);
        return card;
    }

    // Nothing in the game calls this yet.

    /// <summary>A wish for lives, by the name of who has it.</summary>
    public IDataGuildChat? FindEnergyRequestUser(SendExtraParam param) =>
        dicGuildChatList.Values.FirstOrDefault(card => card is DataGuildChatEnergy && card.Sender == param.requesterName);
}
