namespace Velmorra.Engine;

/// <summary>Tells stores and the system which program this is.</summary>
public static class AppInfo
{
    /// <summary>The name under which stores know the program.</summary>
    public static string Identifier { get; set; } = "velmorra";
}
