using Velmorra.Engine.Animation;
using Velmorra.Engine.UI;

namespace Velmorra.UI;

public static class HeadShake
{
    /// <summary>Shakes something like a head that says no.</summary>
    public static void ShakeHead(this Rect thing)
    {
        Tweens.RewindAll(thing);
        thing.RotateTo(14, 0.07f).Loop(6, backAndForth: true);
    }
}
