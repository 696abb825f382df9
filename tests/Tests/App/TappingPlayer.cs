using Module_3Match;
using Velmorra.Engine.UI;
using Velmorra.Framework;
using Velmorra.Tools;
using static Module_3Match.InGameManager;

namespace Velmorra.Tests.App;

/// <summary>A player who taps at random: a button of the popup on top or, without a popup, a move on the board.</summary>
sealed class TappingPlayer(int seed)
{
    const int Patience = 20;

    readonly Random chance = new(seed);
    int waited;

    /// <summary>Called each frame. Acts only in every 20th frame, and never during a scene change.</summary>
    public void Play()
    {
        if (++waited < Patience || SceneControlManager.Instance.IsChanging) return;
        waited = 0;
        if (PopupManager.Instance.GetCurrentPopup() is { } popup) Tap(popup);
        else if (InGameManager.IsLive && InGameManager.Instance.state == GameState.Play && HeadlessLevel.Rests) Move();
    }

    void Tap(Popup popup)
    {
        var buttons = popup.Object.GetAll<Button>().FindAll(button => button is { IsRunning: true, Interactable: true });
        if (buttons.Count > 0) buttons[chance.Next(buttons.Count)].Click();
    }

    void Move()
    {
        if (InGameManager.Instance.HintAssistant!.GetHintList().hints is not { Count: > 0 } hints) return;
        var hint = hints[chance.Next(hints.Count)];
        HeadlessLevel.Swap(hint.fromSlot, hint.toSlot);
    }
}
