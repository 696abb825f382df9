namespace Velmorra.Engine;

/// <summary>How others know the program.</summary>
public static class AppInfo
{
    /// <summary>The name under which stores know the program.</summary>
    public static string Identifier { get; set; } = "velmorra";
}
