using Module_3Match;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Drawing;

namespace Velmorra.Level;

/// <summary>
/// Turns a board into a level of the game: its start, what it tells the server, how it is won, lost or left, and what that
/// means for the player.
/// </summary>
public sealed partial class CorvaltonIngameManager : InGameManager, IStart
{
    static CorvaltonIngameManager() => GameLoop.OnReset(Forget);

    public static StartLevelRute startRute;

    /// <summary>Set by checks that run through all levels: no start is reported to the server.</summary>
    public static bool allLevelValidationCheck;

    /// <summary>Whether the talent show counts this level. The server tells this at the start of each level.</summary>
    public static bool IsOpenTalentShow;

    /// <summary>The level that is played, or that the scene will open with. Null stands for the player's next level.</summary>
    public static GameJsonData? gameStartMapData;

    /// <summary>The league's round to play, until it has begun. Null for an ordinary level.</summary>
    public static LeagueRound? gameStartRound;

    /// <summary>What the running or last finished level has earned.</summary>
    public static GameEndInfo gameEndInfo { get; private set; } = new();

    /// <summary>The level's number as the player sees it.</summary>
    public int outGameLevel { get; private set; }

    /// <summary>The server's number for this attempt; 0 until it has replied.</summary>
    public int gameID { get; private set; }
    public DateTime gameStartTime { get; private set; }

    /// <summary>The step of the winning streak whose gifts this level got; 0 for none.</summary>
    public int activedPobbleGift { get; private set; }

    /// <summary>Wins in a row before this level.</summary>
    public int originSuccessCount { get; private set; }

    /// <summary>Pieces picked up for the running collection.</summary>
    public int outGameCollectCount { get; private set; }

    /// <summary>Continues paid with coins in this attempt.</summary>
    public int continueCnt;

    /// <summary>Moves that continues have added.</summary>
    public int continue_move_cnt;
    public bool isGameClear { get; private set; }

    /// <summary>Moves left at the moment of the win.</summary>
    public int endClearMove { get; private set; }

    /// <summary>
    /// Whether this level is a round of the league. This doesn't change if the league ends while the level loads or runs.
    /// </summary>
    public bool IsLeague => round != null;

    internal readonly Dictionary<Booster.Type, int> boosterUseCount = [];
    internal InGameUICharacterRig? charRig;

    /// <summary>The text that says that a tap skips the fireworks.</summary>
    internal Visual? tabObj;
    internal WinCheer? cheer;

    /// <summary>A level to play instead of the one that was started: for previews.</summary>
    internal GameJsonData? preview;

    LeagueRound? round;
    int init_move, init_ccc, init_ccw;

    /// <summary>The running level. Null if there is none, or only a board of another kind, as in the level editor.</summary>
    public static CorvaltonIngameManager? Current => IsLive ? Instance as CorvaltonIngameManager : null;

    /// <summary>Whether the running level is a round of the league. If none is running, whether the next one is.</summary>
    public static bool PlaysLeague => Current?.IsLeague ?? NextRound != null;

    /// <summary>The league's round that comes next. Null if the next level is an ordinary one.</summary>
    public static LeagueRound? NextRound => gameStartRound ?? LeagueRound.Next;

    public void Start()
    {
        gameStartMapData = preview ?? gameStartMapData ?? SpecDataManager.Instance.GetMapData();
        if (gameStartMapData == null) Log.Error($"There is no level {PlayerDataManager.Level}");
        else OnGameStart();
    }

    static void Forget()
    {
        startRute = StartLevelRute.Main;
        allLevelValidationCheck = IsOpenTalentShow = false;
        gameStartMapData = null;
        gameStartRound = null;
        gameEndInfo = new();
    }
}
