namespace Velmorra.Engine;

/// <summary>The system's clipboard for text.</summary>
public interface IClipboard
{
    string Text { get; set; }
}

public static class Clipboard
{
    static string own = "";

    static Clipboard() => GameLoop.OnReset(static () => (Service, own) = (null, ""));

    /// <summary>The system's clipboard. Null without a window: then copied text stays in the program.</summary>
    public static IClipboard? Service { get; set; }

    public static string Text
    {
        get => Service?.Text ?? own;
        set
        {
            if (Service != null) Service.Text = value;
            else own = value;
        }
    }
}
