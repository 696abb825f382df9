using Velmorra.Engine;

namespace Velmorra.Framework;

/// <summary>Settings: the addresses of the game's pages in the stores. "{0}" stands for the identifier the store knows it by.</summary>
public static class StorePages
{
    public static string Android { get; set; } = "";
    public static string Amazon { get; set; } = "";
    public static string Ios { get; set; } = "";

    /// <summary>The game's number in the iOS store.</summary>
    public static string IosNumber { get; set; } = "";

    static StorePages() => GameLoop.OnReset(static () => Android = Amazon = Ios = IosNumber = "");

    public static void OpenAndroid() => Open(Android, AppInfo.Identifier);
    public static void OpenAmazon() => Open(Amazon, AppInfo.Identifier);
    public static void OpenIos() => Open(Ios, IosNumber);

    /// <summary>A store without a page has nothing to show.</summary>
    static void Open(string page, string identifier)
    {
        if (page != "") Browser.Open(page.Replace("{0}", Uri.EscapeDataString(identifier)));
    }
}
