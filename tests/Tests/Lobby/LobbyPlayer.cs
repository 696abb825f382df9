using Velmorra.Engine;
using Velmorra.Engine.Input;
using Velmorra.Engine.UI;
using Velmorra.Events;
using Velmorra.Framework;
using Velmorra.Lobby;
using Velmorra.Shop;

namespace Velmorra.Tests.Lobby;

/// <summary>A player in the lobby, who taps what is on top, follows lessons, and now and then looks at the pass.</summary>
sealed class LobbyPlayer(Random chance)
{
    const int Patience = 12;

    int waited;

    /// <summary>Whether the player closes each popup and presses nothing else in it.</summary>
    public bool IsInHaste { get; init; }

    /// <summary>Called for each frame.</summary>
    public void Play()
    {
        waited++;
        if (waited % Patience == 1) InputQueue.Release(Screen.Width / 2, Screen.Height / 2);
        if (waited % Patience != 0 || !UIManagerLobby.Instance.HasInput) return;
        if (SystemDialog.IsUp) Click(Scenes.Persistent);
        else if (PopupManager.Instance.GetCurrentPopup() is { } popup)
        {
            if (popup is PopupSeasonPass { isTutorial: true }) InputQueue.Press(Screen.Width / 2, Screen.Height / 2);
            else if (popup is PopupDailyEvent calendar) calendar.OnClickReceive();
            else if (IsInHaste || chance.Next(3) == 0 || !Click(popup.Object)) popup.OnClickBackKey();
        }
        else if (UIManagerLobby.Instance.isStartTutorial || !IsInHaste && chance.Next(20) == 0) Scenes.Active.GetDown<SeasonButton>()?.Click();
    }

    bool Click(SceneObject thing)
    {
        var buttons = thing.GetAll<Button>().FindAll(static button => button is { IsRunning: true, Interactable: true });
        if (buttons.Count == 0) return false;
        var pressed = buttons[chance.Next(buttons.Count)];
        // Within a frame, as a real click is handled.
        MainThread.Post(pressed.Click);
        return true;
    }
}
