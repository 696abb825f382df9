namespace Velmorra.Data;

/// <summary>
/// The one owner of the player's record. Every gain and spend is an operation here that carries its reason; the record
/// reaches the disk at the end of the frame that changed it.
/// </summary>
public static partial class PlayerDataManager
{
    /// <summary>Null until the start has read it.</summary>
    public static UserData? userData { get; private set; }

    /// <summary>The record, for operations that make no sense before the start.</summary>
    static UserData Record => userData ?? throw new InvalidOperationException("The player's record isn't loaded yet.");

    static long Now => PlayerNeeds.Clock.GetUtcNow().ToUnixTimeSeconds();

    /// <summary>The date as Unix seconds. It counts as UTC, whatever its kind says.</summary>
    public static long DateTimeToTimeStamp(DateTime date) => (date - DateTime.UnixEpoch).Ticks / TimeSpan.TicksPerSecond;

    /// <summary>The moment in the device's time zone.</summary>
    public static DateTime TimeStampToDateTime(long timeStamp) => DateTimeOffset.FromUnixTimeSeconds(timeStamp).LocalDateTime;

    public static int UserID => userData?.uid ?? 0;
    public static string NickName => Record.nickname;
    public static int Coin => Record.coin;
    public static int Star => Record.star;
    public static int Life => Record.life;
    public static int Level => Record.gid;
    public static int LeagueLevel => Record.league_gid;
    public static int LevelTryCount => Record.try_count;
    public static int LevelSuccessCount => Record.success_count;

    // Nothing in the game calls this yet.
    public static int SyncVersion => Record.sync_version;
}
