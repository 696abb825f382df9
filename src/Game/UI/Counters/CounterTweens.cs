using Velmorra.Engine.Animation;
using Velmorra.Engine.UI;

namespace Velmorra.UI;

/// <summary>Numbers that are seen to rise and fall.</summary>
public static class CounterTweens
{
    /// <summary>Counts in whole numbers, with commas between the thousands unless the format says otherwise.</summary>
    public static Tween CountTo(this Label text, int from, int to, float seconds, string suffix = "", string format = "N0") =>
        Tweens.Count(from, to, seconds, value => text.Text = value.ToString(format, Texts.Culture) + suffix).On(text);
}
