namespace Velmorra.Data;

/// <summary>What a level earned. From the moment it is won this stands in <see cref="Dues"/>, until all of it is paid.</summary>
public sealed class GameEndInfo
{
    /// <summary>What events count. The numbers stand in saved records.</summary>
    public enum EventType { TalentShow, SeasonPass, League, BlockCollect, DidavezArerur }

    public int coinCount;

    /// <summary>How many gifts the winning streak brought, which a lost level takes.</summary>
    public int lastPobbleGiftStep;

    /// <summary>In the order in which the lobby shows them.</summary>
    public OrderedDictionary<EventType, int> eventCoinCount = [];

    /// <summary>Events that the player has entered with this level.</summary>
    public List<EventType> firstEnterEvent = [];

    /// <summary>On the Pacific clock: when the collection ends that ran as the level began.</summary>
    public DateTime collectionEnd;

    public int level;
    public bool isLeague;

    /// <summary>Of a round; 0 if an earlier version has kept it.</summary>
    public int league;

    /// <summary>Wins in a row before this one.</summary>
    public int streak;

    /// <summary>The level and its star are in the player's record.</summary>
    public bool isBooked;

    /// <summary>The player's next level follows this one. Each league counts its rounds from the first one on.</summary>
    public bool IsOnTheWayOf(UserData player) => !isLeague || league == 0 || player.round_league == 0 || league == player.round_league;

    public bool IsPaid => isBooked && coinCount == 0 && firstEnterEvent.Count == 0 && eventCoinCount.Values.All(count => count == 0);
}
