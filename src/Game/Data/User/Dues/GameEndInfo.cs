namespace Velmorra.Data;

/// <summary>What the player earns with a level. After a win it stays in <see cref="Dues"/> until everything is paid.</summary>
public sealed class GameEndInfo
{
    /// <summary>
    /// What a level can earn points for. DidavezArerur is the cookie event. Players' records contain both the names and the numbers, so
    /// neither may change.
    /// </summary>
    public enum EventType { TalentShow, SeasonPass, League, BlockCollect, DidavezArerur }

    public int coinCount;

    /// <summary>
    /// The step of the gifts that the winning streak has brought to this level: see <see cref="PlayerDataManager.GetPobbleGiftStep()"/>.
    /// After a loss, the next level has none.
    /// </summary>
    public int lastPobbleGiftStep;

    /// <summary>How much was collected for each event, in the order in which the lobby shows them.</summary>
    public OrderedDictionary<EventType, int> eventCoinCount = [];

    /// <summary>Events that the player has entered with this level.</summary>
    public List<EventType> firstEnterEvent = [];

    /// <summary>The end, in US Pacific time, of the block collection that was running when the level began.</summary>
    public DateTime collectionEnd;

    public int level;
    public bool isLeague;

    /// <summary>The id of the league, for a league level; 0 in records of earlier versions.</summary>
    public int league;

    /// <summary>Wins in a row before this one.</summary>
    public int streak;

    /// <summary>Whether the level and its star have been added to the player's record.</summary>
    public bool isBooked;

    /// <summary>
    /// Whether this win counts for the player's progress. A main level always counts. A league level counts only in its own
    /// league, since each league starts again at level 1.
    /// </summary>
    public bool IsOnTheWayOf(UserData player) => !isLeague || league == 0 || player.round_league == 0 || league == player.round_league;

    public bool IsPaid => isBooked && coinCount == 0 && firstEnterEvent.Count == 0 && eventCoinCount.Values.All(count => count == 0);
}
