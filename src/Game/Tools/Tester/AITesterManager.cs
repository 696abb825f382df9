using System.Globalization;
using Velmorra.Engine;

namespace Module_3Match;

/// <summary>
/// Lets a scripted player play the edited level: once, many times, or level after level. Between two games, the manager
/// presses the editor's own buttons.
/// </summary>
public sealed class AITesterManager : Component
{
    public enum AIType { Smart, Default, Multi }
    public enum PlayType { OneMapOnce, OneMapLoop, AllMapOnce }
    public enum GameMode { Default, NoLimit }

    public AIType typeAI;
    public PlayType typePlay;
    public GameMode gameMode;

    /// <summary>The last level of a run over all levels, and the number of games when one level is played in a loop.</summary>
    public int maxLevel, maxPlayCount = 100;
    public int timeScale = 5;

    /// <summary>The scripted players, in the order of <see cref="AIType"/>.</summary>
    public readonly AITesterBase[] listAI = [new SmartAITester(), new DefaultAITester(), new MultiSwapAITester()];

    /// <summary>Press the editor's buttons: back to editing, start a test play, and go on to the next level.</summary>
    public required Action btnBack { get; set; }
    public required Action btnStart { get; init; }
    public required Action btnNextMap { get; init; }

    /// <summary>Reads the level's number from the editor's field.</summary>
    public required Func<string> inputMapNum;

    public Func<int, bool> hasLevel = static _ => true;

    AITesterBase? player;

    /// <summary>
    /// Whether the run began as one over all levels. The user was asked about unsaved changes only then, so only such a run may
    /// leave the open level.
    /// </summary>
    bool leavesLevel;

    public bool isPlaying { get; private set; }
    public int playCount { get; private set; }

    /// <summary>Whether a run is between two games. The editor's buttons are then pressed by this class, not by the user.</summary>
    public bool IsGoingOn { get; private set; }

    protected override void OnWake()
    {
        foreach (var player in listAI) Object.Add(player);
    }

    public void Play(int mapId)
    {
        isPlaying = true;
        if (!IsGoingOn) (playCount, leavesLevel) = (0, typePlay == PlayType.AllMapOnce);
        Time.Scale = timeScale;
        player = listAI[(int)typeAI];
        player.Play(this);
        AITesterMonitor.Instance.LevelStart(typeAI, mapId, InGameManager.Instance);
    }

    /// <summary>Goes on after a game has ended and been recorded: starts the next one, or ends the run.</summary>
    public void Loop()
    {
        playCount++;
        IsGoingOn = true;
        btnBack();
        if (HasNext()) btnStart();
        IsGoingOn = false;
        // A level that can't be played ends the run too.
        if (!isPlaying) AITesterMonitor.Instance.OnAIComplete(typePlay, inputMapNum());
    }

    bool HasNext()
    {
        if (typePlay == PlayType.OneMapLoop) return playCount < maxPlayCount;
        if (typePlay != PlayType.AllMapOnce || !leavesLevel) return false;
        string before = inputMapNum();
        btnNextMap();
        return inputMapNum() != before && int.TryParse(inputMapNum(), CultureInfo.InvariantCulture, out int next) && next <= maxLevel && hasLevel(next);
    }

    /// <summary>Ends a run at once, without the notice that it is complete.</summary>
    public void Stop()
    {
        player?.StopRoutines();
        Time.Scale = 1;
        isPlaying = false;
    }
}
