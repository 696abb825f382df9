using Velmorra.Engine;
using Velmorra.Tools;

namespace Module_3Match;

/// <summary>Lets the level editor's scripted players play without a window, without the editor's buttons and without screenshots.</summary>
public static class HeadlessTester
{
    const int Speed = 5;

    public static PlayedLevel Play(GameJsonData record, int seed, AITesterManager.AIType player, int giftStep = 0)
    {
        var errors = new List<string>();
        try
        {
            HeadlessLevel.Start(record, seed, giftStep);
            Log.Written += (text, _, type) => { if (type is LogType.Error or LogType.Exception) errors.Add(text); };
            return PlayToTheEnd(record.id, player, errors);
        }
        catch (Exception error)
        {
            return new(false, 0, 0, 0, 0, 0, 0, 0, error.ToString());
        }
    }

    static PlayedLevel PlayToTheEnd(int id, AITesterManager.AIType player, List<string> errors)
    {
        var level = InGameManager.Instance;
        int shuffles = 0, asked = level.missions.Sum(mission => mission.count);
        level.AddEvent(InGameManager.EventType.Shuffle, _ => shuffles++);
        AITesterMonitor.Data? played = null;
        var tester = new AITesterManager
        {
            btnBack = () => { }, btnStart = () => { }, btnNextMap = () => { }, inputMapNum = () => $"{id}", typeAI = player, timeScale = Speed,
        };
        tester.btnBack = tester.Stop;
        Scenes.Active.Children.Add(new SceneObject("Tester")
        {
            Components = { tester, new AITesterMonitor { writesFiles = false, Closed = data => played = data } },
        });
        tester.Play(id);
        while (tester.isPlaying) GameLoop.Step();
        // Plays one more frame if there is no record yet. An error in the last frame closes the record only in the next one.
        if (played == null) GameLoop.Step();
        int left = played?.remainMission.Sum(mission => Math.Max(0, mission.count)) ?? asked;
        bool isWon = played?.state == AITesterMonitor.Data.State.Clear;
        string error = string.Join("; ", errors.Distinct());
        return new(isWon, played?.totalMove ?? 0, played?.remainMove ?? 0, asked, left, shuffles, 0, Time.Now, error) { Row = played?.Row() ?? "" };
    }
}
