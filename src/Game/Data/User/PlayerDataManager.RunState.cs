using Velmorra.Engine;

namespace Velmorra.Data;

/// <summary>What the game remembers of the player until it ends. Nothing here is saved.</summary>
public static partial class PlayerDataManager
{
    public static bool isFirstLobby, isLockInteration, isLevelTutorial, isDialogSkip, isShowNotification;

    /// <summary>Whether the last run ended in the middle of a level, and the player lost the gifts of a winning streak by that.</summary>
    public static bool hasLostStreak;

    /// <summary>How many lives the player had before closing the program cost one; else 0.</summary>
    static int livesBeforeLoss;

    /// <summary>Whether closing the program in the middle of a level has cost a life that hasn't come back yet.</summary>
    public static bool HasLostLife => Life < livesBeforeLoss;

    /// <summary>
    /// Whether the last login has replaced the game that was played here with another one. The old one stays on the device, unless
    /// its account was deleted.
    /// </summary>
    public static bool hasChangedGame;
    public static int lobbyEnterCount, dialogAutoStep;

    /// <summary>
    /// Places in the lobby's rankings: the player's among all players, and the team's among all teams. 0 until the ranking has come.
    /// </summary>
    public static int myRankIdx, myGuildRank;

    /// <summary>The player's team; 0 without one.</summary>
    public static int guild_id;

    /// <summary>From when on the player may ask the team for lives again, in Unix seconds.</summary>
    public static int guild_life_expire_timestamp;
    public static int is_ftue_skip;

    /// <summary>
    /// The player's spending tier, from 0 to 5: the more often they buy, the higher. It decides which offers and videos the player sees.
    /// </summary>
    public static int user_pu_tier;
    public static int puTier => user_pu_tier;

    /// <summary>When the player last logged in or started a level before the present login, on this device.</summary>
    public static DateTime lastLoginDatetime;

    static PlayerDataManager() => GameLoop.OnReset(Reset);

    /// <summary>Forgets the player, so that another game in this process starts clean.</summary>
    public static void Reset()
    {
        userData = null;
        Dues.IsChanged = false;
        ResetSaving();
        ResetSync();
        ResetSeasonPassRun();
        ResetCompetitions();
        listeners.Clear();
        heartHelpList = [];
        startedInLeague = null;
        isFirstLobby = isLockInteration = isLevelTutorial = isDialogSkip = isShowNotification = hasLostStreak = hasChangedGame = false;
        livesBeforeLoss = lobbyEnterCount = dialogAutoStep = 0;
        myRankIdx = myGuildRank = guild_id = guild_life_expire_timestamp = is_ftue_skip = user_pu_tier = 0;
        lastLoginDatetime = default;
        isFastTimer = UsualFastTimer;
        ResetReplies();
    }
}
