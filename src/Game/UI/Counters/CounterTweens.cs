using Velmorra.Engine.Animation;
using Velmorra.Engine.UI;

namespace Velmorra.UI;

/// <summary>Lets the number on a label count up or down before the player's eyes.</summary>
public static class CounterTweens
{
    /// <summary>
    /// Counts in whole numbers. Thousands are separated as in the player's language, unless the format says otherwise.
    /// </summary>
    public static Tween CountTo(this Label text, long from, long to, float seconds, string suffix = "", string format = "N0") =>
        text.CountTo(from, to, seconds, value => value.ToString(format, Texts.Culture) + suffix);

    /// <param name="convertor">Writes each number.</param>
    public static Tween CountTo(this Label text, long from, long to, float seconds, Func<long, string> convertor) =>
        Tweens.Count(from, to, seconds, value => text.Text = convertor(value)).On(text);

    /// <summary>Counts with all the fractions in between.</summary>
    public static Tween CountTo(this Label text, double from, double to, float seconds, Func<double, string>? convertor = null) =>
        Tweens.Value(from, to, seconds, value => text.Text = convertor?.Invoke(value) ?? value.ToString(Texts.Culture)).On(text);
}
