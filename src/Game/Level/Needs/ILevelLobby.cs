using Velmorra.Engine.UI;

namespace Velmorra.Level;

/// <summary>The lobby, as far as a level's start and end concern it.</summary>
public interface ILevelLobby
{
    /// <summary>The player stands in the lobby.</summary>
    bool IsOpen => false;

    /// <summary>The room alone, to be seen behind the board.</summary>
    Rect? Room => null;

    /// <summary>All touches of the lobby, popups included.</summary>
    void SetInput(bool isOn) { }

    /// <summary>A lesson of the lobby led to the start popup: it ends there.</summary>
    void EndTutorial() { }
    void RefreshCoins() { }

    /// <summary>The player comes from a cleared level, and the lobby shows what it earned.</summary>
    void ShowClear() { }
    void ForgetClear() { }
}
