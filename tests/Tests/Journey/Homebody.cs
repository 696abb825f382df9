using Velmorra.Data;
using Velmorra.Engine;
using Velmorra.Engine.Graphics;
using Velmorra.Engine.Input;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.Lobby;

namespace Velmorra.Tests.Journey;

/// <summary>
/// A player of steady habits, who goes on from level to level, builds what the stars pay for, looks into each event once a day,
/// takes every gift, buys nothing, and reads before tapping.
/// </summary>
sealed class Homebody
{
    const float Pause = 1.2f, Reading = 1.7f;

    /// <summary>Words in the names of green buttons that lead on. Other green buttons sell something.</summary>
    static readonly string[] onwards = ["Play", "OK", "Claim", "Receive", "Start_", "Enter", "Take", "Unlock", "Stay", "Look", "Show", "Retry"];

    /// <summary>Events whose buttons in the lobby weren't pressed today.</summary>
    readonly List<string> news = ["/SeasonPass", "/TalentShow/", "/Cookies/"];

    readonly Wanderer hands = new(new(1));

    /// <summary>
    /// When the player last touched something, in the game's seconds. This shows whether the player has opened a popup or it came
    /// up by itself.
    /// </summary>
    public float LastTouch { get; private set; }

    /// <summary>What is done for each frame at a level's board. By default the level is played.</summary>
    public Action? AtBoard { get; init; }

    Popup? popup;
    float next;
    int tries;

    /// <summary>Called for each frame.</summary>
    public void Play()
    {
        if (Wanderer.IsAtBoard)
        {
            (AtBoard ?? hands.Play)();
            return;
        }
        var top = PopupManager.Instance.GetCurrentPopup();
        if (top != popup) (popup, tries, next) = (top, 0, Time.UnscaledNow + Reading);
        if (Time.UnscaledNow < next) return;
        LastTouch = Time.UnscaledNow;
        next = LastTouch + Pause;
        if (Finger.Targets() is not { Count: > 0 } targets) Finger.Tap(Screen.Size / 2);
        else if (targets is [var only]) Finger.Tap(only.Place);
        else if ((top == null ? AtHome(targets) : InPopup(top, targets)) is { } target && tries++ < 5) Finger.Tap(target.Place);
        else if (tries++ % 2 == 0 && top != null) InputQueue.Tap(Key.Escape);
        else Finger.Tap(targets[tries / 2 % targets.Count].Place);
    }

    Target? AtHome(List<Target> targets)
    {
        foreach (string name in news)
            if (targets.Find(target => target.Path.Contains(name, StringComparison.Ordinal)) is { } button && news.Remove(name)) return button;
        bool builds = HomeNeeds.Story.CheckNoti() > 0 || HomeNeeds.Story.IsCheckCompleteEpisode() && !PlayerDataManager.IsEveryEpisodeComplete();
        return (builds ? targets.Find(static target => target.Path.EndsWith("/Build", StringComparison.Ordinal)) : null)
            ?? targets.Find(static target => target.Path.Contains("/Play/", StringComparison.Ordinal))
            ?? targets.Find(static target => target.Path.EndsWith("Lobby_Tab_Home", StringComparison.Ordinal));
    }

    static Target? InPopup(Popup popup, List<Target> targets) => targets.Find(target => target.Thing is Button { Skin: var skin } && skin == Look.Green
        && (popup.type == E_Popup.PopupJobList
            || Array.Exists(onwards, word => target.Path[(target.Path.LastIndexOf('/') + 1)..].Contains(word, StringComparison.Ordinal))));
}
