using Velmorra.Engine;

namespace Velmorra.Framework;

/// <summary>The game's page in its store.</summary>
public static class StorePage
{
    static StorePage() => GameLoop.OnReset(static () => Address = "");

    /// <summary>"{0}" stands for the identifier the store knows the game by. Empty: there is no page to open.</summary>
    public static string Address { get; set; } = "";

    public static void Open()
    {
        if (Address != "") Browser.Open(Address.Replace("{0}", Uri.EscapeDataString(AppInfo.Identifier))).Forget();
    }
}
