using Velmorra.Engine;

namespace Velmorra.Data;

/// <summary>What the game remembers of the player until it ends. Nothing here is saved.</summary>
public static partial class PlayerDataManager
{
    public static bool isFirstLobby, isLockInteration, isLevelTutorial, isDialogSkip, isShowNotification;

    /// <summary>The last run ended in the middle of a level, which has ended a winning streak.</summary>
    public static bool hasLostStreak;

    /// <summary>What it has cost in lives: so many there were before. 0 if it was nothing.</summary>
    static int livesBeforeLoss;

    /// <summary>A life was lost so, and none has come back since.</summary>
    public static bool HasLostLife => Life < livesBeforeLoss;

    /// <summary>The last login has brought another game than the one that was played here. That one is kept.</summary>
    public static bool hasChangedGame;
    public static int lobbyEnterCount, dialogAutoStep;

    /// <summary>Places in the rankings: the player's, and the team's among all teams.</summary>
    public static int myRankIdx, myGuildRank;

    /// <summary>The player's team; 0 without one.</summary>
    public static int guild_id;

    /// <summary>When the team may help again, in Unix seconds.</summary>
    public static int guild_life_expire_timestamp;
    public static int is_ftue_skip;

    /// <summary>How much the player spends, 0 to 5.</summary>
    public static int user_pu_tier;
    public static int puTier => user_pu_tier;

    /// <summary>The login before this one.</summary>
    public static DateTime lastLoginDatetime;

    static PlayerDataManager() => GameLoop.OnReset(Reset);

    /// <summary>Forgets the player: another game in this process starts clean.</summary>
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
