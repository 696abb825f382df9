/*
 * Runs one level from loading to its result panel. Start finds the map, fits the view, sets up the
 * rules and then lets the board rise, with input locked until it has arrived. Moves and the end of
 * the game come in through overrides, which pass them to the report and put a result over the
 * board. The panel field is shared state: while its object is alive, boosters can't be chosen and
 * the game can't be stopped.
 */
using System.Numerics;
using Module_3Match;
using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Animation;
using Velmorra.Engine.Randomness;
using Velmorra.Engine.Sound;

namespace Velmorra.Level;

/// <summary>Lets the board appear, opens it for play, and shows how the level ended.</summary>
public sealed class LevelDriver : InGameManager, IStart
{
    const float Entrance = 0.55f;

    /// <summary>Just past its place and softly back.</summary>
    static readonly Curve arrival = new(new(0, 0, 0, 2.6f), new(0.66f, 1.025f, 0), new(1, 1, 0));

    public int levelId = 1;

    /// <summary>Played instead of the stored level: for previews.</summary>
    public GameJsonData? record;
    internal BoosterBar? boosters;
    internal SceneObject hud = null!;
    internal LevelReport? report;
    SceneObject? panel;

    /// <summary>A panel lies over the board.</summary>
    internal bool IsCovered => panel.IsAlive();

    internal bool CanChooseBooster => state == GameState.Play && !IsCovered && TutorialAssistant is not { IsActive: true };
    /// <summary>
    /// Stricter than choosing: the board must also be unlocked, and no other booster may still be
    /// at work.
    /// </summary>
    internal bool CanUseBooster =>
        CanChooseBooster && !BoardManager.Instance.isInputLock && BoardManager.Instance.workingBoosters.Count == 0;

    public void Start()
    {
        // A given record wins over the stored level. With neither, Start ends here and nothing is
        // set up.
        if ((record ?? SpecDataManager.Instance.GetCommonMapData(levelId)) is not { } data)
        {
            Log.Error($"There is no level {levelId}");
            return;
        }
        var map = data.ConvertToData();
        BoardView.Fit(CameraAssistant!, map.size);
        HintAssistant!.isHintOn = LocalUserDataManager.IsHintOn;
        InitializeGame(map, CosmeticRandom.Range(int.MinValue, int.MaxValue));
        Audio.PlayMusic("BGM_GAME");
        // Comes after InitializeGame, because the report reads the moves and goals as it is made.
        // A preview leaves it null, so the later calls on it do nothing.
        if (record == null) (report = new(this)).SendStart();
        Run(Appear());
    }

    /// <summary>The board comes up from below; only then can it be played.</summary>
    IEnumerator<Wait> Appear()
    {
        var board = BoardManager.Instance.boardParent;
        var home = board.Position;
        board.Position = home - new Vector3(0, 1200, 0);
        BoardManager.Instance.isInputLock = true;
        yield return Wait.For(board.MoveTo(home, Entrance).With(arrival));
        BoardManager.Instance.isInputLock = false;
        // Lessons wait for this flag before they show a step, so it is set only once the board is
        // home.
        SwapAssistant!.isBoardInitialized = true;
    }

    public override void ReduceMoves(EventInfo info)
    {
        report?.SendMove(info);
        base.ReduceMoves(info);
    }

    /// <summary>The moves that are left go off first.</summary>
    public override void OnGameClear() => Run(Clear());

    IEnumerator<Wait> Clear()
    {
        report?.SendEnd();
        // Progress is saved before the waits below, so it doesn't depend on the closing animation.
        // A preview saves nothing.
        if (record == null) LevelStart.Complete(levelId);
        yield return Wait.Seconds(0.25f);
        yield return Run(CreateOnSuccessTransform());
        Audio.Play("level_completed");
        yield return Wait.Seconds(0.4f);
        Show(ResultPanel.Won(levelId, LevelStart.Leave));
    }

    public override void OnGameOver()
    {
        report?.SendEnd();
        Audio.Play("level_failed");
        Show(ResultPanel.Lost(levelId, Again, LevelStart.Leave));
    }

    internal void OpenOptions()
    {
        if (!IsCovered && state == GameState.Play) Show(ResultPanel.Options(levelId, Close, LevelStart.Leave));
        else if (state != GameState.Stop) Close();
    }

    void Show(SceneObject result)
    {
        panel = result;
        hud.Parent!.Children.Add(result);
    }

    void Close()
    {
        panel?.Destroy();
        panel = null;
    }

    void Again() => LevelStart.Open(levelId);

    public override bool IsGameStoppable() => !IsCovered && base.IsGameStoppable();
}
