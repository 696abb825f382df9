namespace Velmorra.Data;

/// <summary>What a level earned. From the moment it is won this stands in <see cref="Dues"/>, until all of it is paid.</summary>
public sealed class GameEndInfo
{
    /// <summary>What a level can earn points for. The numbers are stored in players' records.</summary>
    public enum EventType { TalentShow, SeasonPass, League, BlockCollect, DidavezArerur }

    public int coinCount;

    /// <summary>How many gifts the winning streak brought to the level. They are lost if the level is.</summary>
    public int lastPobbleGiftStep;

    /// <summary>How much was collected for each event, in the order in which the lobby shows them.</summary>
    public OrderedDictionary<EventType, int> eventCoinCount = [];

    /// <summary>Events that the player has entered with this level.</summary>
    public List<EventType> firstEnterEvent = [];

    /// <summary>The end, in US Pacific time, of the block collection that was running when the level began.</summary>
    public DateTime collectionEnd;

    public int level;
    public bool isLeague;

    /// <summary>The id of the league, for a league level; 0 if an earlier version has stored this.</summary>
    public int league;

    /// <summary>Wins in a row before this one.</summary>
    public int streak;

    /// <summary>The level and its star are in the player's record.</summary>
    public bool isBooked;

    /// <summary>
    /// Whether winning this level brings the player further. Main levels always do; levels of a league only in that league,
    /// since each league counts from 1.
    /// </summary>
    public bool IsOnTheWayOf(UserData player) => !isLeague || league == 0 || player.round_league == 0 || league == player.round_league;

    public bool IsPaid => isBooked && coinCount == 0 && firstEnterEvent.Count == 0 && eventCoinCount.Values.All(count => count == 0);
}
