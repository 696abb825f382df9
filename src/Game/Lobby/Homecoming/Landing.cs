using Velmorra.Engine;

namespace Velmorra.Lobby;

/// <summary>
/// Waits until a reward has landed on its counter, but not for ever: whatever goes wrong on the way, the player gets the game back.
/// </summary>
sealed class Landing(float longest = 6)
{
    readonly float latest = Time.Now + longest;
    bool isDone;

    public void Land() => isDone = true;

    public bool IsOver => isDone || Time.Now >= latest;

    public Wait Over => Wait.Until(() => IsOver);
}
