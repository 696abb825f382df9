using System.Text;
using Velmorra.Engine;
using Velmorra.Engine.UI;
using Velmorra.Framework;

namespace Module_3Match;

/// <summary>Records what the scripted players do: a row in a table, lines in a log, and a picture for each game.</summary>
public sealed partial class AITesterMonitor : SceneSingleton<AITesterMonitor>, IUpdate
{
    readonly StringBuilder log = new();
    string logHeader = "";

    /// <summary>Whether an error is being recorded. What is logged in that time is no error of the game.</summary>
    bool isHandlingError;

    public Label? txtLog;
    public ScrollView? content;

    /// <summary>The record of a scripted player's game until it is closed, otherwise null. Stays set if the player is stopped.</summary>
    public Data? CurrentData { get; private set; }

    /// <summary>Called with the record of a game once it is closed: at the end of the game, or at an error.</summary>
    public Action<Data>? Closed { get; set; }

    protected override void OnWake()
    {
        base.OnWake();
        if (txtLog != null) txtLog.Text = "최근 실행 기록이 없습니다.";
        Log.Written += Hear;
        AppSignals.Quit += WriteTxt;
    }

    public void Update()
    {
        if (CurrentData != null) CurrentData.playSec += Time.Delta;
    }

    public void LevelStart(AITesterManager.AIType type, int id, InGameManager inGameManager)
    {
        CurrentData = new() { aiType = type, mapId = id, initMove = inGameManager.move.count, initCCW = inGameManager.GetRemainMissionCost(0) };
        logHeader = $"[{id}] ";
        LogLine("시작");
        inGameManager.AddEvent(InGameManager.EventType.Swap, Swap);
        inGameManager.AddEvent(InGameManager.EventType.Click, Click);
    }

    void Swap(EventInfo info)
    {
        if (info.isSuccess) Note(info.swapInfo);
    }

    void Click(EventInfo info)
    {
        if (info.isSuccess && info.slot != null) Note(new(info.slot));
    }

    /// <summary>Describes a move at once, since its pieces are soon gone.</summary>
    void Note(SwapInfo? swap)
    {
        if (CurrentData != null) (CurrentData.lastSwap, CurrentData.lastMove) = (swap, LastMove(swap));
    }

    public void LevelEnd(InGameManager inGameManager)
    {
        if (CurrentData is not { } data) return;
        CurrentData = null;
        data.Close(inGameManager);
        WriteDown(data);
        log.AppendLine();
        TakePicture($"End_{data.mapId}_");
        CreateCSV(data);
        Closed.Raise(this, data);
    }

    public void OnAIComplete(AITesterManager.PlayType playType, string endLevel) => SendMessageToJandi(CompleteText, $"종료 레벨 {endLevel}", "");

    /// <summary>Passes errors in the log on to the main thread, to which the records belong. The log may call this on any thread.</summary>
    void Hear(string text, string stackTrace, LogType type)
    {
        if (type is LogType.Error or LogType.Exception && !isHandlingError && InGameManager.IsLive) MainThread.Post(() => OnEngineLog(text, stackTrace));
    }

    /// <summary>Records an error, and closes the record of the scripted player's game if there is one. The game itself goes on.</summary>
    void OnEngineLog(string logStr, string stackTrace)
    {
        // Ignores errors that the editor makes outside a game. CurrentData alone isn't enough: it stays set after a game was stopped.
        if (InGameManager.Instance.state is var state && (CurrentData == null ? state != InGameManager.GameState.Play : state == InGameManager.GameState.Stop))
            return;
        isHandlingError = true;
        LogLine($"Error : {logStr}\n{stackTrace}");
        TakePicture(CurrentData is { } data ? $"Error_{data.mapId}_" : "Error_");
        SendMessageToJandi(ErrorText, logStr, stackTrace);
        LevelEnd(InGameManager.Instance);
        isHandlingError = false;
    }

    void LogLine(string str)
    {
        log.Append(logHeader).AppendLine(str);
        if (txtLog == null) return;
        txtLog.Text = log.ToString();
        Run(ScrollDown());
    }

    IEnumerator<Wait> ScrollDown()
    {
        yield return Wait.NextFrame;
        if (content != null) content.VerticalPosition = 0;
    }
}
