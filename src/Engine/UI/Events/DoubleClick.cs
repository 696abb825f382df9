using System.Numerics;
using Velmorra.Engine.Input;

namespace Velmorra.Engine.UI;

/// <summary>
/// Keeps the second click of a double click from what the first one has brought below the pointer, since nobody can have read that yet. A
/// click elsewhere is meant, and counts at once.
/// </summary>
public static class DoubleClick
{
    /// <summary>Seconds between the two presses of a slow double click.</summary>
    public const float Seconds = 0.5f;

    /// <summary>How far apart the two presses may lie.</summary>
    const float SamePlace = 40;

    static Vector2 place;
    static float end;

    /// <summary>Called when something else comes to lie where the player last pressed. Does nothing if that press is long over.</summary>
    public static void Expect()
    {
        if (Pointer.Rest < Seconds) (place, end) = (Pointer.PressPlace, Time.UnscaledNow + Seconds);
    }

    /// <summary>Whether a press that comes now, in this place, isn't meant for what lies there.</summary>
    public static bool IsSecond(Vector2 press) => Time.UnscaledNow < end && Vector2.Distance(place, press) < SamePlace;

    internal static void Reset() => (place, end) = (default, 0);
}
