namespace Velmorra.Engine;

/// <summary>Who the program is to the world outside.</summary>
public static class AppInfo
{
    /// <summary>The name under which stores know the program.</summary>
    public static string Identifier { get; set; } = "velmorra";
}
