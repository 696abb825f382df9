using Velmorra.Engine;

namespace Velmorra.Framework;

/// <summary>The game's page in its store.</summary>
public static class StorePage
{
    static StorePage() => GameLoop.OnReset(static () => Address = "");

    /// <summary>
    /// The address of the page; empty if there is none to open. "{0}" in it stands for the
    /// identifier by which the store knows the game.
    /// </summary>
    public static string Address { get; set; } = "";

    public static void Open()
    {
        if (Address != "") Browser.Open(Address.Replace("{0}", Uri.EscapeDataString(AppInfo.Identifier))).Forget();
    }
}
