using System.Globalization;
using Velmorra.Engine.UI;

namespace Modules;

/// <summary>Writes times and numbers on labels, as players read them. A label that already shows the same text isn't updated.</summary>
public static partial class GameUtils
{
    const int Minute = 60, Hour = 60 * Minute, Day = 24 * Hour;

    /// <summary>Shows a countdown: minutes and seconds, from one hour on also hours. From one day on, shows days and hours.</summary>
    public static void SetLocalizedTimeFormat(Label text, long time)
    {
        Span<char> shown = stackalloc char[16];
        if (time <= 0) text.Text = "00:00:00";
        else if (time >= Day) Fill(text, "TIME_FORMAT", time / Day, time / Hour % 24);
        else if (TimeSpan.FromSeconds(time).TryFormat(shown, out int length, "c", CultureInfo.InvariantCulture))
            Show(text, shown[(time < Hour ? "00:".Length : 0)..length]);
    }

    /// <summary>Shows how long ago something was, given in seconds.</summary>
    public static void SetLocalizedTimeFormatLocal(Label text, long time)
    {
        if (time < Minute) text.Text = Texts.Get("TIME_FORMAT0_TEAM");
        else if (time < Hour) Fill(text, "TIME_FORMAT3_TEAM", time / Minute, time % 60);
        else if (time < Day) Fill(text, "TIME_FORMAT2_TEAM", time / Hour, time / Minute % 60);
        else Fill(text, "TIME_FORMAT1_TEAM", time / Day, time / Hour % 24);
    }

    public static void GetThousandCommaText(Label txtValue, int value)
    {
        Span<char> shown = stackalloc char[32];
        if (value.TryFormat(shown, out int length, "N0", Texts.Culture)) Show(txtValue, shown[..length]);
    }

    /// <summary>Shows the text of a term, in which "{0}" and "{1}" stand for the numbers.</summary>
    static void Fill(Label text, string term, long first, long second)
    {
        Span<char> shown = stackalloc char[128];
        ReadOnlySpan<char> pattern = Texts.Get(term);
        int length = 0;
        for (int i = 0; i < pattern.Length && length < shown.Length; i++)
        {
            if (pattern[i..] is ['{', '0' or '1', '}', ..])
            {
                (pattern[i + 1] == '0' ? first : second).TryFormat(shown[length..], out int digits, provider: Texts.Culture);
                length += digits;
                i += 2;
            }
            else shown[length++] = pattern[i];
        }
        Show(text, shown[..length]);
    }

    static void Show(Label text, ReadOnlySpan<char> shown)
    {
        if (!shown.SequenceEqual(text.Text)) text.Text = shown.ToString();
    }
}
