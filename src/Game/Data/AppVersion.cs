using Velmorra.Engine;

namespace Velmorra.Data;

/// <summary>The version of the running program, as the tables and the server name it: "1.0.0".</summary>
public static class AppVersion
{
    static readonly string built = typeof(AppVersion).Assembly.GetName().Version?.ToString(3) ?? "";

    static AppVersion() => GameLoop.OnReset(Reset);

    public static string Text { get; set; } = built;

    public static void Reset() => Text = built;
}
