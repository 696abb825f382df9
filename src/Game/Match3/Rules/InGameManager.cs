using Velmorra.Engine;
using Velmorra.Engine.Animation;
using Velmorra.Framework;

namespace Module_3Match;

/// <summary>
/// Runs one level: builds it, holds its state, counts moves and goals, and decides when it ends. The game's level driver derives
/// from it.
/// </summary>
public partial class InGameManager : SceneSingleton<InGameManager>
{
    public enum GameState { Play, Pause, Success, Fail, Stop }

    public enum GameMode { MoveLimit, TimeLimit, NoLimit }

    public GameState state;
    public GameMode gameMode;
    public Move move = new(0, null);
    public GameTime time = new(0, null);

    /// <summary>Whether the level is won. A lost level can still be won until the board has settled.</summary>
    public bool isSuccess;
    public bool isGameStopChecking;

    public IngameModePanel? ModePanel;
    public IngameMissionPanel? MissionPanel;

    /// <summary>Shakes the camera: plays the state "Shake" with the strength "ShakePower".</summary>
    public Animator? cameraShaker;
    public HintAssistant? HintAssistant;
    public TargetAssistant? TargetAssistant;
    public InputAssistant? InputAssistant;
    public MatchAssistant? MatchAssistant;
    public SwapAssistant? SwapAssistant;
    public CollectAssistant? CollectAssistant;
    public ShuffleAssistant? ShuffleAssistant;
    public CameraAssistant? CameraAssistant;
    public TutorialAssistant? TutorialAssistant;
    public DynamicBalanceAssistant? DynamicBalanceAssistant;
    public EventVarAssistant? EventVarAssistant;

    /// <summary>The boosters that are free because a lesson introduces them. Nothing in the game adds any yet.</summary>
    public readonly List<Booster.Type> CurrentTutorialBoosterType = [];

    readonly List<Routine> levelRoutines = [];

    /// <summary>Builds and starts a level. Listeners registered before this call are dropped.</summary>
    public void InitializeGame(MapData data, int randomSeed)
    {
        StopLevelRoutines();
        KTRandom.ResetAllGlobalRandoms(randomSeed);
        isSuccess = isGameStopChecking = false;
        state = GameState.Stop;
        collectAnimationList.Clear();
        RemoveAllEvent();
        RemoveAllCustomEvent();
        CollectAssistant?.RemoveAllEvent();
        CollectAssistant?.RemoveAllCollectors();
        AddEvent(EventType.Swap, ReduceMoves);
        AddEvent(EventType.Click, ReduceMoves);
        CollectAssistant?.Initialize();
        HintAssistant?.Initialize();
        ShuffleAssistant?.Initialize();
        TargetAssistant?.Initialize();
        MatchAssistant?.delayMatchSlot.Clear();
        InitializeMission(data);
        BoardManager.Instance.Initialize(data);
        InitializeGameMode(gameMode, data);
        isPreboosterCreated = false;
        foreach (var mission in missions) CollectAssistant?.AddEvent(mission.block.CollectKey, OnCollect);
        SetState(GameState.Play);
        TutorialAssistant?.Initialize(data.tutorials);
        DynamicBalanceAssistant?.Initialize(data.dynamicBalances);
        EventVarAssistant?.Initialize();
        CreatePreBooster(true);
    }

    /// <summary>
    /// Runs a routine that is stopped together with the present level, so that it can't end the next level or count down its time.
    /// </summary>
    void RunInLevel(IEnumerator<Wait> steps) => levelRoutines.Add(Run(steps));

    void StopLevelRoutines()
    {
        foreach (var routine in levelRoutines) routine.Stop();
        levelRoutines.Clear();
    }

    public virtual void OnGameStart() { }

    /// <summary>Called when a won level stops. Turns the moves that are left into special pieces.</summary>
    public virtual void OnGameClear()
    {
        if (gameMode == GameMode.MoveLimit) CreateStageEnd();
    }

    public virtual void OnGameOver() { }

    protected static Activate? CreateStageEnd() =>
        BoardManager.Instance.CreateActivate(BoardManager.Instance.firstSlot!.index, Activates.Common_BlockConvert_Param_StageEnd);

    /// <summary>Shakes the camera with a strength from 0 to 1. A stronger shake that still plays keeps its strength.</summary>
    public void CameraShake(float shakePower)
    {
        if (cameraShaker == null) return;
        float power = Math.Clamp(shakePower, 0, 1);
        if (cameraShaker.NormalizedTime() < 1) power = Math.Max(power, cameraShaker.GetNumber("ShakePower"));
        cameraShaker.SetNumber("ShakePower", power);
        cameraShaker.Play("Shake");
    }

    protected override void OnDisable() => state = GameState.Stop;

    protected override void OnDestroy()
    {
        foreach (var listeners in eventData.Values) listeners.Clear();
        base.OnDestroy();
    }

    // Nothing in the game calls this yet.

    /// <summary>Turns the moves that are left into special pieces, and waits until these have gone off and the board has settled.</summary>
    public IEnumerator<Wait> CreateOnSuccessTransform()
    {
        var converter = CreateStageEnd();
        while (converter is { Object.IsRunning: true }) yield return Wait.NextFrame;
        while (!BoardManager.Instance.IsBoardStable()) yield return Wait.NextFrame;
    }
}
