namespace Velmorra.Data;

/// <summary>
/// Owns the player's record. Whatever the player gains or spends goes through a method here, with a reason for the reports. The
/// record is saved at the end of each frame that has changed it.
/// </summary>
public static partial class PlayerDataManager
{
    /// <summary>The player's record; null until it has been loaded.</summary>
    public static UserData? userData { get; private set; }

    /// <summary>The player's record, for code that runs only after it has been loaded.</summary>
    static UserData Record => userData ?? throw new InvalidOperationException("The player's record isn't loaded yet.");

    static long Now => PlayerNeeds.Clock.GetUtcNow().ToUnixTimeSeconds();

    /// <summary>Converts a date to Unix seconds. The date counts as UTC, whatever its kind says.</summary>
    public static long DateTimeToTimeStamp(DateTime date) => (date - DateTime.UnixEpoch).Ticks / TimeSpan.TicksPerSecond;

    /// <summary>Converts Unix seconds to the device's local time.</summary>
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
