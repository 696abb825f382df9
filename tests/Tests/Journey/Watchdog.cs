using System.Diagnostics;
using Module_3Match;
using Velmorra.Engine;
using Velmorra.Framework;
using Velmorra.Lobby;

namespace Velmorra.Tests.Journey;

/// <summary>Notices when the player can't go on, and tells what is open then.</summary>
sealed class Watchdog(Wanderer player)
{
    /// <summary>
    /// How long, in the game's seconds, a popup may stay open, the screen may ignore all taps, and a board may wait for a move.
    /// </summary>
    const float LongestPopup = 240, LongestSilence = 30, LongestThought = 60;

    /// <summary>
    /// A screen that ignores taps counts as a fault only after this much real time as well. Frames run faster here than in a real
    /// game, but the network doesn't.
    /// </summary>
    static readonly TimeSpan leastSilence = TimeSpan.FromSeconds(10);

    readonly Stopwatch silence = Stopwatch.StartNew();
    Popup? popup;
    float popupSince, heardAt, movedAt;
    int moves;

    /// <summary>Called for each frame. Returns what is wrong, or null.</summary>
    public string? Look()
    {
        float now = Time.UnscaledNow;
        var top = PopupManager.IsLive ? PopupManager.Instance.GetCurrentPopup() : null;
        if (top != popup) (popup, popupSince) = (top, now);
        if (player.HasTargets)
        {
            heardAt = now;
            silence.Restart();
        }
        if (!Wanderer.IsAtBoard || InGameManager.Instance.move.Total != moves)
            (movedAt, moves) = (now, InGameManager.IsLive ? InGameManager.Instance.move.Total : 0);
        if (popup != null && now - popupSince > LongestPopup) return Tell($"{popup.type} can't be left");
        if (now - heardAt > LongestSilence && silence.Elapsed > leastSilence) return Tell("nothing answers");
        return now - movedAt > LongestThought ? Tell("the board takes no move") : null;
    }

    string Tell(string trouble)
    {
        var scene = SceneControlManager.Instance;
        var lines = new List<string> { $"{trouble}, in {scene.currentSceneType}, {(scene.IsChanging ? "changing" : "open")}" };
        if (UIManagerLobby.IsLive)
        {
            var lobby = UIManagerLobby.Instance;
            lines.Add($"lobby: input {lobby.HasInput}, building {lobby.isBuilding}, lesson {lobby.isStartTutorial}, coming home {lobby.IsComingHome}, page {lobby.mnScroll.CurrentTabIndex}");
        }
        if (InGameManager.IsLive)
        {
            var level = InGameManager.Instance;
            lines.Add($"level: {level.state}, lock {BoardManager.Instance.isInputLock}, at work {string.Join(", ", BoardManager.Instance.workingActivates)}, lesson {level.TutorialAssistant?.CurrentTutorial}");
        }
        lines.Add("popups: " + string.Join(", ", Scenes.Active.GetAll<Popup>().Concat(Scenes.Persistent.GetAll<Popup>()).Select(open => open.type)));
        lines.AddRange(Finger.Targets().Select(target => $"  can tap {target.Path}"));
        lines.AddRange(player.Deeds.Select(deed => $"  did {deed}"));
        return string.Join('\n', lines);
    }
}
