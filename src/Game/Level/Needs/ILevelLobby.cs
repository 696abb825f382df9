using Velmorra.Engine.UI;

namespace Velmorra.Level;

/// <summary>What the start and the end of a level need from the lobby.</summary>
public interface ILevelLobby
{
    /// <summary>Whether the player is in the lobby.</summary>
    bool IsOpen => false;

    /// <summary>The player's room without anything in front of it, to be shown behind the board.</summary>
    Rect? Room => null;

    /// <summary>Turns all touches of the lobby on or off, popups included.</summary>
    void SetInput(bool isOn) { }

    /// <summary>Ends a lesson of the lobby, which has led the player to the start popup.</summary>
    void EndTutorial() { }
    void RefreshCoins() { }

    /// <summary>Tells the lobby that the player comes from a won level, so that it shows what that earned.</summary>
    void ShowClear() { }
    void ForgetClear() { }
}
