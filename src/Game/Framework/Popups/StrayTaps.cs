using Velmorra.Engine;
using Velmorra.Engine.Input;

namespace Velmorra.Framework;

/// <summary>
/// Players who tap or swipe quickly go on for a moment after something new has appeared. These taps are meant for what was there before, so
/// they must not choose anything that can't be undone.
/// </summary>
public static class StrayTaps
{
    /// <summary>How long the player must not have tapped. It takes about half of it to see what is new, and to hold back the next tap.</summary>
    const float Pause = 0.7f;

    /// <summary>Who still taps after this many seconds has seen what is new, and only wants an answer.</summary>
    const float Longest = 2;

    /// <summary>Waits until the next tap is meant for what has appeared just now.</summary>
    public static Wait AreOver()
    {
        float since = Time.UnscaledNow;
        return Wait.Until(() =>
        {
            float shown = Time.UnscaledNow - since;
            return shown >= Longest || Math.Min(shown, Pointer.Rest) >= Pause;
        });
    }
}
