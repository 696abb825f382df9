using Velmorra.Engine;

namespace Velmorra.Lobby;

/// <summary>
/// Waits until a reward has landed on its counter, or something else is done, but not for ever. Without a time limit, a flight that fails
/// would lock the game.
/// </summary>
sealed class Landing(float longest = 6)
{
    readonly float latest = Time.Now + longest;
    bool isDone;

    public void Land() => isDone = true;

    public bool IsOver => isDone || Time.Now >= latest;

    public Wait Over => Wait.Until(() => IsOver);
}
